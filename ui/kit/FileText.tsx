import { memo } from 'react'

const END_OF_BLOCK = '\n}\n'

/** Splits a file after each of its outer blocks, so that a change in one block doesn't render the others again. */
function piecesOf(text: string): string[] {
  const pieces: string[] = []
  let from = 0
  for (let at = text.indexOf(END_OF_BLOCK); at >= 0; at = text.indexOf(END_OF_BLOCK, from)) {
    const to = at + END_OF_BLOCK.length
    pieces.push(text.slice(from, to))
    from = to
  }
  return [...pieces, text.slice(from)]
}

/** The number of lines in one element. Few lines keep the browser's layout quick when one of them changes. */
const LINES_TOGETHER = 24

const Piece = memo(function Piece({ text }: { text: string }) {
  const lines = text.split(/(?<=\n)/)
  return Array.from({ length: Math.ceil(lines.length / LINES_TOGETHER) }, (_, index) => {
    const part = lines.slice(index * LINES_TOGETHER, (index + 1) * LINES_TOGETHER)
    return (
      <span key={index} style={{ '--lines': part.length }}>
        {part.join('')}
      </span>
    )
  })
})

/** The text of a definition file. A file of ten thousand lines updates as quickly as a short one. */
export const FileText = ({ text }: { text: string }) => (
  // Can have the focus, so that it can be scrolled by keyboard.
  <pre tabIndex={0}>
    {piecesOf(text).map((piece, index) => (
      <Piece key={index} text={piece} />
    ))}
  </pre>
)
