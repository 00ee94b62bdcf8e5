const ROUNDS = 5

async function time(work: () => unknown) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** The best of a few rounds of each, taken in turns, so that a busy moment hits both. */
export async function ratio(work: () => unknown, limit: () => unknown) {
  const best = { work: Infinity, limit: Infinity }
  for (let round = 0; round < ROUNDS; round++) {
    best.limit = Math.min(best.limit, await time(limit))
    best.work = Math.min(best.work, await time(work))
  }
  return best.work / best.limit
}
