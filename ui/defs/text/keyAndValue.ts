/** Splits a line into its first word and all that follows, including quotes and inner blanks. */
export function keyAndValue(line: string): [key: string, value: string] {
  const [, key = '', value = ''] = /^\s*(\S+)\s*(.*)$/s.exec(line) ?? []
  return [key, value.trim()]
}
