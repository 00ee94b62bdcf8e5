/** A line as its first word and all that follows it, quotes and inner blanks included. */
export function keyAndValue(line: string): [key: string, value: string] {
  const [, key = '', value = ''] = /^\s*(\S+)\s*(.*)$/s.exec(line) ?? []
  return [key, value.trim()]
}
