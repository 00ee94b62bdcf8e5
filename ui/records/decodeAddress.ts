/** Removes the URL encoding from a text. A text that isn't encoded stays as it is. */
export function decodeAddress(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
