/**
 * One line of `npm run bench`: what Tessmark needs, beside what the same machine needs at the very least, measured in
 * the same run. Nothing fails for it.
 *
 * To add figures, write a file `bench/<subject>.bench.ts` whose default export is a list of them:
 *
 *     export default [
 *       { name: 'list 10,000 records', unit: 'ms', aim: 2, measure: async () => ({ ours: 12, limit: 9 }) },
 *     ] satisfies Figure[]
 *
 * `limit` is the part that no program could spare: reading the bytes, starting the browser, parsing the text.
 */
export interface Figure {
  name: string
  unit: 'ms' | 'MB'
  /** The ratio of ours to the limit that is good enough. */
  aim: number
  measure(): Promise<{ ours: number; limit: number }>
}

const middle = (results: readonly number[]) =>
  results.toSorted((a, b) => a - b)[Math.floor(results.length / 2)] ?? Number.NaN

/** The middle one of several runs of each. They take turns, so that what else the machine does meets both. */
export async function sideBySide(runs: number, ours: () => Promise<number>, limit: () => Promise<number>) {
  const results: { ours: number; limit: number }[] = []
  for (let run = 0; run < runs; run++) results.push({ ours: await ours(), limit: await limit() })
  return { ours: middle(results.map(result => result.ours)), limit: middle(results.map(result => result.limit)) }
}

/** Does something and answers how many milliseconds it took. */
export const timed = (work: () => unknown) => async () => {
  const start = performance.now()
  await work()
  return performance.now() - start
}
