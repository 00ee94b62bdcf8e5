/** The text of a data file that ships with the page; undefined when it can't be had. */
export async function loadPageText(path: string): Promise<string | undefined> {
  try {
    const response = await fetch(`/${path}`)
    return response.ok ? await response.text() : undefined
  } catch {
    return undefined
  }
}
