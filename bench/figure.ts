/**
 * One line of `npm run bench`: how long Tessmark takes for something, beside a limit that was measured on the same
 * machine in the same run. A figure above its aim is marked, and nothing fails.
 *
 * To add figures, write a file `bench/<subject>.bench.ts` whose default export is a list of them:
 *
 *     export default [
 *       { name: 'list 10,000 records', unit: 'ms', aim: 2, measure: async () => ({ ours: 12, limit: 9 }) },
 *     ] satisfies Figure[]
 *
 * `limit` is the work that no program can avoid, such as reading the bytes or parsing the text, or a fixed time
 * (`exactly`).
 */
export interface Figure {
  name: string
  unit: 'ms' | 'MB'
  /** The highest ratio of `ours` to `limit` that is good enough. */
  aim: number
  measure(): Promise<{ ours: number; limit: number }>
}

const median = (results: readonly number[]) =>
  results.toSorted((a, b) => a - b)[Math.floor(results.length / 2)] ?? Number.NaN

/** Returns the median of several runs of each. They take turns, so that other work on the machine slows both alike. */
export async function sideBySide(runs: number, ours: () => Promise<number>, limit: () => Promise<number>) {
  const results: { ours: number; limit: number }[] = []
  for (let run = 0; run < runs; run++) results.push({ ours: await ours(), limit: await limit() })
  return { ours: median(results.map(result => result.ours)), limit: median(results.map(result => result.limit)) }
}

/** A measurement of how many milliseconds the work takes. */
export const timed = (work: () => unknown) => async () => {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** A fixed time as the limit. */
export const exactly = (milliseconds: number) => () => Promise.resolve(milliseconds)
