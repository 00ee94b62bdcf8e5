/*
 * Carries the page's calls to the host and brings answers and events back. A call gets a number,
 * its promise waits in a map under it, and its text leaves in pieces through the given function.
 * What the host sends comes in through `receive`, which settles the promise of that number or
 * hands an event to its subscribers.
 */
import type { BridgeTransport } from '#bridge/createBridge.ts'
import type { HostMessage, PageMessage } from './setup.ts'

/** The longest piece of a call. One message of some 80 million characters would crash the browser. */
const PIECE_LENGTH = 4_000_000

export function createTransport(send: (message: PageMessage) => void) {
  const calls = new Map<number, { resolve(value: unknown): void; reject(error: Error): void }>()
  const subscribers = new Map<string, ((data: unknown) => void)[]>()
  let lastId = 0

  function sendCall(id: number, text: string) {
    // A text of 9,000,000 characters goes in three pieces, with 2, 1 and 0 left; the last holds
    // 1,000,000.
    const pieces = Math.ceil(text.length / PIECE_LENGTH)
    for (let piece = 0; piece < pieces; piece++) {
      const start = piece * PIECE_LENGTH
      send({ kind: 'call', id, piecesLeft: pieces - piece - 1, text: text.slice(start, start + PIECE_LENGTH) })
    }
  }

  const transport: BridgeTransport = {
    invoke: (channel, input) =>
      new Promise((resolve, reject) => {
        const text = JSON.stringify({ channel, input })
        const id = ++lastId
        // Stored before sending, so that even an immediate answer finds it.
        calls.set(id, { resolve, reject })
        sendCall(id, text)
      }),
    subscribe(event, callback) {
      subscribers.set(event, [...(subscribers.get(event) ?? []), callback])
    },
    unsubscribeAll(event) {
      subscribers.delete(event)
    },
  }

  function settle(id: number) {
    const call = calls.get(id)
    // Removed at once, so a call settles only once; a second answer finds nothing and is ignored.
    calls.delete(id)
    return call
  }

  function receive(message: HostMessage) {
    switch (message.kind) {
      case 'answer':
        settle(message.id)?.resolve(message.value)
        break
      case 'large-answer':
        // The call follows this promise, so a failed fetch or parse rejects it.
        settle(message.id)?.resolve(fetchAnswer(message.address, message.pieces))
        break
      case 'failure':
        settle(message.id)?.reject(new Error(message.error))
        break
      case 'event':
        for (const callback of subscribers.get(message.event) ?? []) deliver(callback, message.data)
        break
    }
  }

  return { transport, receive }
}

/** A subscriber that throws must not keep the event from the others. */
function deliver(callback: (data: unknown) => void, data: unknown) {
  try {
    callback(data)
  } catch (error) {
    reportError(error)
  }
}

async function fetchAnswer(address: string, pieces: number): Promise<unknown> {
  const parts: Blob[] = []
  // One after another, because the host drops the answer once its last piece is taken.
  for (let piece = 0; piece < pieces; piece++) parts.push(await (await fetch(`${address}/${piece}`)).blob())
  // Joined as bytes before decoding, since a cut can fall within a letter.
  return JSON.parse(await new Blob(parts).text())
}
