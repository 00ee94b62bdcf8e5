/*
 * Runs the connection over in-memory streams that stand in for the browser's pipe. What a test
 * writes to the incoming stream reaches the listeners or the promise of a call, so message
 * splitting, delivery order and closing are checked without a browser.
 */
import { PassThrough } from 'node:stream'
import { expect, test } from 'vitest'
import { BINARY_FORM, TEXT_FORM, connectBrowser } from './browserConnection.ts'

const EVENT = {
  method: 'Runtime.bindingCalled',
  sessionId: 'S',
  params: {
    name: 'ä😀',
    payload: 'x'.repeat(70_000),
    executionContextId: -7,
    at: 1.5,
    list: [true, null, { deep: [] }],
  },
}

test.each([
  ['binary', BINARY_FORM],
  ['text', TEXT_FORM],
])('%s messages arrive whole, however the pipe cuts them', async (_, form) => {
  const fromBrowser = new PassThrough()
  const connection = connectBrowser(new PassThrough(), fromBrowser, form)
  const received: unknown[] = []
  const all = new Promise<void>(resolve => {
    connection.on('Runtime.bindingCalled', (params, sessionId) => {
      if (received.push({ params, sessionId }) === 3) resolve()
    })
  })

  const bytes = Buffer.concat([EVENT, EVENT, EVENT].map(event => Buffer.from(form.encode(event))))
  // Three identical messages arrive in five pieces. In the text form each takes 70,155 bytes, so
  // the piece ending at 70,100 still lacks the end of the first message, and the one ending at
  // 140,201 completes it but not the second.
  const cuts = [0, 3, 8, 70_100, 140_201, bytes.length]
  for (const [index, cut] of cuts.slice(1).entries()) fromBrowser.write(bytes.subarray(cuts[index], cut))
  await all
  expect(received).toEqual(Array(3).fill({ params: EVENT.params, sessionId: 'S' }))
})

test('whoever waits for an answer goes on before the next message is read', async () => {
  const toBrowser = new PassThrough()
  const fromBrowser = new PassThrough()
  const connection = connectBrowser(toBrowser, fromBrowser, TEXT_FORM)
  const order: string[] = []
  const asked = connection.send('Browser.getVersion').then(async () => {
    // This extra turn would let the event overtake the answer if both messages were handled in the
    // same task.
    await Promise.resolve()
    order.push('answer')
  })
  const told = new Promise<void>(resolve => {
    connection.on('Page.loadEventFired', () => {
      order.push('event')
      resolve()
    })
  })
  // Both messages come in one piece. The id is 1 because a connection numbers its calls from 1.
  fromBrowser.write(`${JSON.stringify({ id: 1, result: {} })}\0${JSON.stringify({ method: 'Page.loadEventFired' })}\0`)
  await Promise.all([asked, told])
  expect(order).toEqual(['answer', 'event'])
})

test('calls under way fail when the browser ends', async () => {
  const fromBrowser = new PassThrough()
  const connection = connectBrowser(new PassThrough(), fromBrowser, BINARY_FORM)
  const call = connection.send('Browser.getVersion')
  fromBrowser.destroy()
  await expect(call).rejects.toThrow('The window has been closed.')
})
