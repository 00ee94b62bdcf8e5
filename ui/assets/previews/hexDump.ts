const LINE = 16

const hex = (number: number, digits: number) => number.toString(16).padStart(digits, '0')

/** The printable letters, with a dot for every other byte. */
const letters = (bytes: Uint8Array) =>
  Array.from(bytes, byte => (byte >= 32 && byte <= 126 ? String.fromCharCode(byte) : '.')).join('')

const eachLine = (bytes: Uint8Array, write: (offset: string, line: Uint8Array) => string) =>
  Array.from({ length: Math.ceil(bytes.length / LINE) }, (_, line) =>
    write(hex(line * LINE, 8), bytes.subarray(line * LINE, (line + 1) * LINE)),
  ).join('\n')

const cells = (line: Uint8Array) =>
  Array.from(line, byte => hex(byte, 2))
    .join(' ')
    .padEnd(LINE * 3 - 1)

/** The dump of a BIN file: upper-case digits, and bars around the letters. */
export const formatHexLines = (bytes: Uint8Array) =>
  eachLine(bytes, (offset, line) => `${offset}  ${cells(line)}`.toUpperCase() + `  |${letters(line)}|`)

/** The dump of a file whose format is unknown: lower-case digits, no bars. */
export const formatHexPreview = (bytes: Uint8Array) =>
  eachLine(bytes, (offset, line) => `${offset}  ${cells(line)}  ${letters(line)}`)
