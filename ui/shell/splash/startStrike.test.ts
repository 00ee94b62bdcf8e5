import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startStrike } from './startStrike.ts'

/** Counts the audio contexts that are opened; none of them can make a sound. */
const opened = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal(
    'AudioContext',
    class {
      constructor() {
        opened()
      }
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
])('with %s stored the hammer falls as it should, 620 ms in', (_, stored, strikes) => {
  storing(stored)
  startStrike()
  vi.advanceTimersByTime(619)
  expect(opened).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(opened).toHaveBeenCalledTimes(strikes)
})

test('an unreadable store and a machine that cannot build the sound disturb nothing', async () => {
  vi.stubGlobal('localStorage', {
    getItem: () => {
      throw new Error('No storage.')
    },
  })
  startStrike()
  await vi.advanceTimersByTimeAsync(3000)
  expect(opened).toHaveBeenCalledTimes(1)
})

test('a splash that leaves early plays nothing', () => {
  const callOff = startStrike()
  vi.advanceTimersByTime(500)
  callOff()
  vi.advanceTimersByTime(3000)
  expect(opened).not.toHaveBeenCalled()
})
