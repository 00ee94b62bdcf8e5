/**
 * How long a child waits for the page to take what it has printed. A server with players on it can't stop for longer.
 */
const PATIENCE_MS = 1000

const settledWithin = (work: Promise<void>, time: number) =>
  new Promise<void>(resolve => {
    const patience = setTimeout(resolve, time)
    void work.then(() => {
      clearTimeout(patience)
      resolve()
    })
  })

/**
 * Sends the pieces of one stream as fast as they are taken. Each call resolves when the next piece may come. Pieces
 * that come while an earlier one is still not taken are left out, and a note says so.
 */
export function paceOutput(send: (text: string) => Promise<void>) {
  let isBehind = false
  let leftOut = 0

  function takeGap(): string {
    const gap =
      leftOut > 0 ? `\n[${leftOut} characters were left out here: they came faster than they can be shown.]\n` : ''
    leftOut = 0
    return gap
  }

  return {
    async take(text: string) {
      if (isBehind) {
        leftOut += text.length
        return
      }
      isBehind = true
      const taken = send(takeGap() + text).then(() => void (isBehind = false))
      await settledWithin(taken, PATIENCE_MS)
    },

    /** Sends the note about pieces that were left out last. */
    end() {
      const gap = takeGap()
      if (gap) void send(gap)
    },
  }
}
