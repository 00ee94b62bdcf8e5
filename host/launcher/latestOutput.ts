/** How many characters are kept, and what each piece counts besides its text. */
const MOST_KEPT = 4_000_000
const PIECE_SIZE = 100

/**
 * Makes a list forget its oldest pieces, because a server may print for days. Returns the function that adds a piece.
 */
export function keepLatest<Piece extends { readonly text: string }>(pieces: Piece[]) {
  const sizeOf = ({ text }: Piece) => text.length + PIECE_SIZE
  let size = 0
  const takeOldest = () => (size > MOST_KEPT ? pieces.shift() : undefined)
  return (piece: Piece) => {
    pieces.push(piece)
    size += sizeOf(piece)
    for (let oldest = takeOldest(); oldest; oldest = takeOldest()) size -= sizeOf(oldest)
  }
}
