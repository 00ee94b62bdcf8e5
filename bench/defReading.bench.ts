/*
 * Times `parsePowersFile` on made-up definition text in two ways. The first figure sets it beside
 * `JSON.parse` of the records that it returned, and the second beside its own time for a tenth of
 * the text, which shows whether the time grows evenly with the size.
 */
import { serializePowersFile } from '#ui/defs/powersets/powersetFiles.ts'
import { parsePowersFile } from '#ui/defs/powersets/readPower.ts'
import { type Figure, sideBySide, timed } from './figure.ts'
import { makePowersets } from './madeUpPowers.ts'

const RUNS = 15

/** Definition text of made-up powers, as Tessmark writes it. */
function makeText(megabytes: number): string {
  const sample = makePowersets(20)
    .map(powerset => serializePowersFile('Sample', powerset).content)
    .join('')
  // Rounds up to whole samples, so the text is never shorter than asked: a sample of 300,000
  // characters is repeated 47 times for 14 MB.
  return sample.repeat(Math.ceil((megabytes * 1e6) / sample.length))
}

export default [
  {
    name: 'read 14 MB of powers, beside JSON.parse of the same records',
    unit: 'ms',
    aim: 3,
    measure: () => {
      const text = makeText(14)
      const json = JSON.stringify(parsePowersFile(text))
      return sideBySide(
        RUNS,
        timed(() => parsePowersFile(text)),
        timed(() => JSON.parse(json)),
      )
    },
  },
  {
    name: 'read 14 MB of powers, beside ten times a tenth of it',
    unit: 'ms',
    aim: 1.3,
    // With even growth the ratio is near 1. Were the time to grow with the square of the size, it
    // would be near 10.
    measure: () => {
      const text = makeText(14)
      const tenth = makeText(1.4)
      return sideBySide(
        RUNS,
        timed(() => parsePowersFile(text)),
        async () => 10 * (await timed(() => parsePowersFile(tenth))()),
      )
    },
  },
] satisfies Figure[]
