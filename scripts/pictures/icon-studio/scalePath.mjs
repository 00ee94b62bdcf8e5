const COMMAND = /([a-z])([^a-z]*)/gi
const NUMBER = /[-+]?(?:\d+\.?\d*|\.\d+)/y
/** Of an arc's seven numbers, its turn and its two flags are no lengths; a flag is one digit, whatever follows it. */
const ARC_LENGTHS = new Set([0, 1, 5, 6])
const ARC_FLAGS = new Set([3, 4])

function readNumbers(text, isArc) {
  const numbers = []
  for (let at = 0; at < text.length;) {
    if (/[\s,]/.test(text[at])) {
      at++
    } else if (isArc && ARC_FLAGS.has(numbers.length % 7)) {
      numbers.push(Number(text[at++]))
    } else {
      NUMBER.lastIndex = at
      const [number] = NUMBER.exec(text)
      numbers.push(Number(number))
      at += number.length
    }
  }
  return numbers
}

/** Path data in another size, with two decimals. */
export const scalePath = (path, scale) =>
  path.replaceAll(COMMAND, (_, command, rest) => {
    const isArc = command.toLowerCase() === 'a'
    const isLength = place => !isArc || ARC_LENGTHS.has(place % 7)
    const numbers = readNumbers(rest, isArc).map((number, place) =>
      Number((isLength(place) ? number * scale : number).toFixed(2)),
    )
    return command + numbers.join(' ').replaceAll(' -', '-')
  })
