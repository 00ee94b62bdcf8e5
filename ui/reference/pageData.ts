/** The development server answers for a file that isn't there with the start page, and calls it a success. */
const isStartPage = (response: Response) => response.headers.get('content-type')?.startsWith('text/html')

/** The text of a data file that ships with the page; undefined when it can't be had. */
export async function loadPageText(path: string): Promise<string | undefined> {
  try {
    const response = await fetch(`/${path}`)
    return response.ok && !isStartPage(response) ? await response.text() : undefined
  } catch {
    return undefined
  }
}

/** As above, for files without which nothing works. Throws when one is missing. */
export async function needPageText(path: string): Promise<string> {
  const text = await loadPageText(path)
  if (text === undefined) throw new Error(`Failed to load ${path.split('/').at(-1)}`)
  return text
}
