/*
 * Checks when the hammer sound starts and that failures around it go no further. Fake timers
 * replace the waiting, and an opened audio context counts as a strike.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startStrike } from './startStrike.ts'

/** Called for each audio context that is opened. None of them can play a sound. */
const opened = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal(
    'AudioContext',
    class {
      constructor() {
        opened()
      }
      /**
       * Rejects, so that closing fails too. The class has no other methods, so the strike itself
       * throws and has to be caught.
       */
      close = () => Promise.reject(new Error('Closed already.'))
    },
  )
})

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  opened.mockClear()
})

const storing = (value: string | null) => vi.stubGlobal('localStorage', { getItem: () => value })

test.each([
  ['nothing', null, 1],
  ['an empty text', '', 1],
  ['"true"', 'true', 1],
  ['"false"', 'false', 0],
])('with %s stored, the sound plays after 620 ms, or not at all if it is off', (_, stored, strikes) => {
  storing(stored)
  startStrike()
  // One millisecond before the strike is due.
  vi.advanceTimersByTime(619)
  expect(opened).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(opened).toHaveBeenCalledTimes(strikes)
})

test('a storage that fails and a machine without sound are ignored', async () => {
  vi.stubGlobal('localStorage', {
    getItem: () => {
      throw new Error('No storage.')
    },
  })
  startStrike()
  // The async variant also lets promises settle, which covers the rejected close at 620 + 1600 =
  // 2220 ms.
  await vi.advanceTimersByTimeAsync(3000)
  expect(opened).toHaveBeenCalledTimes(1)
})

test('a splash that closes early plays nothing', () => {
  const cancel = startStrike()
  vi.advanceTimersByTime(500)
  cancel()
  vi.advanceTimersByTime(3000)
  expect(opened).not.toHaveBeenCalled()
})
