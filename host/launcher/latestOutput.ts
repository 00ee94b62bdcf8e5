/** In characters, and as many more for each piece as it takes besides its text. */
const MOST_KEPT = 4_000_000
const PIECE_SIZE = 100

/** A list that forgets its oldest pieces: a server may print for days. Answers how to add one. */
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
