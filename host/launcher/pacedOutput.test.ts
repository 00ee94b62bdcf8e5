/*
 * Plays a page that is slow to take output, with fake timers, so that the one-second limit is
 * checked to the millisecond.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { paceOutput } from './pacedOutput.ts'

afterEach(() => {
  vi.useRealTimers()
})

test('a page that takes nothing holds a server up for a second, and is told later what it has missed', async () => {
  vi.useFakeTimers()
  const sent: string[] = []
  let takeIt = () => {}
  const output = paceOutput(text => {
    sent.push(text)
    return new Promise(resolve => (takeIt = resolve))
  })

  let mayGoOn = false
  void output.take('First ready\n').then(() => (mayGoOn = true))
  await vi.advanceTimersByTimeAsync(999)
  expect(mayGoOn).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  expect(mayGoOn).toBe(true)

  await output.take('Second ready\n')
  expect(sent).toEqual(['First ready\n'])
  takeIt()
  // Lets the pending promise callbacks run, which mark the page as ready again.
  await vi.advanceTimersByTimeAsync(0)
  void output.take('Third ready\n')
  // The 13 characters are `Second ready` and its line break.
  expect(sent[1]).toMatch(/^\n\[13 characters were left out here: .*\]\nThird ready\n$/)
})
