/** Cuts every line at its first two slashes, also where they stand in quotes. */
export function stripLineComments(text: string): string {
  const kept: string[] = []
  let from = 0
  for (let at = text.indexOf('//'); at >= 0; at = text.indexOf('//', from)) {
    kept.push(text.slice(from, at))
    const end = text.indexOf('\n', at)
    from = end < 0 ? text.length : end
  }
  // Joined at once, and not by adding the rest: a text put together from parts is slow to read letter by letter.
  kept.push(text.slice(from))
  return kept.join('')
}
