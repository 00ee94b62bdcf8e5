/*
 * Times `serializePowersFile` over made-up powersets, first beside `JSON.stringify` of the same
 * records and then beside ten times its own time for a tenth of them. The records are built before
 * either timer starts.
 */
import { serializePowersFile } from '#ui/defs/powersets/powersetFiles.ts'
import { type Figure, sideBySide, timed } from './figure.ts'
import { makePowersets } from './madeUpPowers.ts'

const RUNS = 15

/**
 * Drops the texts it gets, so no more than one powerset's text has to stay in memory.
 */
const write = (powersets: ReturnType<typeof makePowersets>) =>
  powersets.forEach(powerset => serializePowersFile('Sample', powerset))

export default [
  {
    name: 'write 6,000 powers, beside JSON.stringify of them',
    unit: 'ms',
    aim: 5,
    measure: () => {
      const powersets = makePowersets(500)
      return sideBySide(
        RUNS,
        timed(() => write(powersets)),
        timed(() => JSON.stringify(powersets)),
      )
    },
  },
  {
    name: 'write 6,000 powers, beside ten times a tenth of them',
    unit: 'ms',
    aim: 1.2,
    // 500 powersets of twelve make 6,000 powers and 50 make 600, so even growth gives a ratio near
    // 1.
    measure: () => {
      const powersets = makePowersets(500)
      const tenth = makePowersets(50)
      return sideBySide(
        RUNS,
        timed(() => write(powersets)),
        async () => 10 * (await timed(() => write(tenth))()),
      )
    },
  },
] satisfies Figure[]
