/** So long a child waits for the page to take what it has printed. No server stands still with its players for longer. */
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
 * Sends the pieces of one stream as fast as they are taken. Each call settles when the next piece may come; what comes
 * while an earlier one is still not taken is left out, and said to be.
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

    /** Says what was left out last. */
    end() {
      const gap = takeGap()
      if (gap) void send(gap)
    },
  }
}
