/**
 * Whether the response is the start page: the development server returns it, as a success, for files that don't exist.
 */
const isStartPage = (response: Response) => response.headers.get('content-type')?.startsWith('text/html')

/** Returns the text of a data file that is shipped with the page; undefined if it can't be loaded. */
export async function loadPageText(path: string): Promise<string | undefined> {
  try {
    const response = await fetch(`/${path}`)
    return response.ok && !isStartPage(response) ? await response.text() : undefined
  } catch {
    return undefined
  }
}

/** The same for files that are required. Throws when one is missing. */
export async function needPageText(path: string): Promise<string> {
  const text = await loadPageText(path)
  if (text === undefined) throw new Error(`Failed to load ${path.split('/').at(-1)}`)
  return text
}
