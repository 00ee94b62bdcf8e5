/**
 * The 16 bytes of an interface's or class's id. Its first three groups are in the machine's byte order, the rest as
 * written.
 */
export function guidBytes(text: string): Buffer {
  const [first = '', second = '', third = '', ...rest] = text.split('-')
  const reversed = [first, second, third].map(group => Buffer.from(group, 'hex').reverse())
  return Buffer.concat([...reversed, Buffer.from(rest.join(''), 'hex')])
}
