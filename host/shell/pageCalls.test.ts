/*
 * Hands raw message texts to the page calls and checks what comes back: an answer, a failure,
 * nothing, or a large answer to be taken in pieces. Behind them stands a small host that echoes
 * its input, gives a long text or throws. Each test makes a new one, so no unfinished call or
 * waiting answer is shared.
 */
import { expect, test } from 'vitest'
import type { PageMessage } from './page/setup.ts'
import { createPageCalls } from './pageCalls.ts'

/** More than one piece, cut within a letter. */
const LARGE = 'ä'.repeat(8_500_000)

const echo = () =>
  createPageCalls({
    call: async (channel, input) => {
      if (channel === 'large') return LARGE
      if (channel !== 'echo') throw new Error(`There is no channel "${channel}".`)
      return input
    },
    leaving: () => undefined,
    permissionRefused: () => undefined,
    stored: () => undefined,
  })

const piece = (text: string, piecesLeft = 0): string =>
  JSON.stringify({ kind: 'call', id: 1, piecesLeft, text } satisfies PageMessage)

// A failure needs an id to be addressed to. The last two rows have none, so they get no answer at
// all.
test.each([
  ['a call', piece('{"channel":"echo","input":{"a":1}}'), { kind: 'answer', id: 1, value: { a: 1 } }],
  ['an unknown channel', piece('{"channel":"no"}'), { kind: 'failure', id: 1, error: 'There is no channel "no".' }],
  ['a call that is no record', piece('7'), { kind: 'failure', id: 1, error: 'This call names no channel.' }],
  ['a call that is no JSON', piece('{'), { kind: 'failure', id: 1, error: 'This call names no channel.' }],
  ['something else altogether', 'null', undefined],
  ['a call without an id', '{"kind":"call","text":"{}"}', undefined],
])('%s is answered, and never stops the host', async (_, sent, expected) => {
  expect(await echo().receive('page', sent)).toEqual(expected)
})

test('a call in pieces is joined, also when another page sends its own in between', async () => {
  const calls = echo()
  // Both pages use the id 1, so only the source keeps their texts apart.
  expect(await calls.receive('a', piece('{"channel":"echo",', 1))).toBeUndefined()
  expect(await calls.receive('b', piece('{"channel":"echo","input":"b"}'))).toMatchObject({ value: 'b' })
  expect(await calls.receive('a', piece('"input":"a"}'))).toMatchObject({ value: 'a' })
})

test('a large answer lies ready in pieces, once', async () => {
  const calls = echo()
  const message = await calls.receive('page', piece('{"channel":"large"}'))
  if (message?.kind !== 'large-answer') throw new Error('The answer came as a message.')

  const pieces = Array.from({ length: message.pieces }, (_, index) =>
    calls.takeAnswerPiece(`${message.address}/${index}`),
  )
  // Each letter takes two bytes, which makes 17,000,002 with the quotes: one piece of 16,000,000
  // and one of 1,000,002. The opening quote puts the letters at odd offsets, so the cut splits
  // one.
  expect(pieces).toHaveLength(2)
  expect(Buffer.concat(pieces.map(bytes => bytes ?? Buffer.alloc(0))).equals(Buffer.from(`"${LARGE}"`))).toBe(true)
  // Taking the last piece has removed the whole answer, its first piece included.
  expect(calls.takeAnswerPiece(`${message.address}/0`)).toBeUndefined()
})
