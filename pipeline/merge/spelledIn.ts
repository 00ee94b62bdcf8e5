/** A name as it is spelled in a text. Names are compared in lower case. */
export function spelledIn(text: string, name: string): string {
  const start = text.toLowerCase().indexOf(name)
  return start < 0 ? name : text.slice(start, start + name.length)
}
