import type { ProtocolMapping } from 'devtools-protocol/types/protocol-mapping.js'
import type { Readable, Writable } from 'node:stream'
import { ENVELOPE_SIZE, decodeMessage, encodeMessage, messageLength } from './cbor.ts'

type Commands = ProtocolMapping.Commands
type Events = ProtocolMapping.Events
type Params = Readonly<Record<string, unknown>>

/** How messages are encoded on the pipe. The binary form transfers large answers several times faster. */
export interface MessageForm {
  encode(message: Params): string | Buffer
  /** The length of the first message, or 0 while the bytes received so far don't tell it. */
  lengthOf(bytes: Buffer): number
  decode(message: Buffer): unknown
}

const withBase64 = (params: Params): Params =>
  Object.fromEntries(
    Object.entries(params).map(([name, value]) => [
      name,
      value instanceof Uint8Array ? Buffer.from(value).toString('base64') : value,
    ]),
  )

export const BINARY_FORM: MessageForm = {
  encode: encodeMessage,
  lengthOf: bytes => (bytes.length < ENVELOPE_SIZE ? 0 : messageLength(bytes)),
  decode: decodeMessage,
}

export const TEXT_FORM: MessageForm = {
  encode: message => `${JSON.stringify({ ...message, params: withBase64(Object(message.params)) })}\0`,
  lengthOf: bytes => bytes.indexOf(0) + 1,
  decode: message => JSON.parse(message.toString('utf8', 0, message.length - 1)),
}

/** Allows bytes wherever the protocol has Base64. */
type Sent<P> = { [Name in keyof P]: P[Name] | Uint8Array }
type ParamsOf<M extends keyof Commands> = Sent<Commands[M]['paramsType'][0]>
type Listener = (params: never, sessionId: string | undefined) => void

interface Reply {
  resolve(result: never): void
  reject(error: Error): void
}

interface Incoming {
  id?: number
  method?: string
  sessionId?: string
  params?: unknown
  result?: unknown
  error?: { message: string }
}

export type BrowserConnection = ReturnType<typeof connectBrowser>

/** Speaks the browser's debugging protocol over its pipe. */
export function connectBrowser(toBrowser: Writable, fromBrowser: Readable, form: MessageForm) {
  const replies = new Map<number, Reply>()
  const listeners = new Map<string, Listener[]>()
  let lastId = 0
  let closed = false

  function receive({ id, method, sessionId, params, result, error }: Incoming) {
    if (id === undefined) {
      for (const listener of listeners.get(method ?? '') ?? []) listener(params as never, sessionId)
      return
    }
    const reply = replies.get(id)
    replies.delete(id)
    if (error) reply?.reject(new Error(error.message))
    else reply?.resolve(result as never)
  }

  function close() {
    closed = true
    for (const reply of replies.values()) reply.reject(new Error('The window has been closed.'))
    replies.clear()
  }

  // A message is trusted to have the protocol's shape: it comes from the browser that the host itself has started.
  readMessages(fromBrowser, form, message => receive(message as Incoming))
  fromBrowser.on('close', close)
  fromBrowser.on('error', close)
  toBrowser.on('error', close)

  return {
    send<M extends keyof Commands>(method: M, params?: ParamsOf<M>, sessionId?: string) {
      return new Promise<Commands[M]['returnType']>((resolve, reject) => {
        if (closed) {
          reject(new Error('The window has been closed.'))
          return
        }
        const id = ++lastId
        replies.set(id, { resolve, reject })
        toBrowser.write(form.encode({ id, method, params: params ?? {}, ...(sessionId && { sessionId }) }))
      })
    },

    on<E extends keyof Events>(event: E, listener: (params: Events[E][0], sessionId: string | undefined) => void) {
      listeners.set(event, [...(listeners.get(event) ?? []), listener])
    },
  }
}

/** Splits the stream into messages. The pieces of a large one are joined only once, when it is complete. */
function readMessages(stream: Readable, form: MessageForm, receive: (message: unknown) => void) {
  const deliver = oneByOne(receive)
  let pieces: Buffer[] = []
  let size = 0
  let wanted = 0

  function take(piece: Buffer) {
    pieces.push(piece)
    size += piece.length
    if (size < wanted || (form === TEXT_FORM && !piece.includes(0))) return

    let bytes = Buffer.concat(pieces)
    for (wanted = form.lengthOf(bytes); wanted > 0 && wanted <= bytes.length; wanted = form.lengthOf(bytes)) {
      deliver(form.decode(bytes.subarray(0, wanted)))
      bytes = bytes.subarray(wanted)
    }
    pieces = bytes.length > 0 ? [bytes] : []
    size = bytes.length
  }

  stream.on('data', (piece: Buffer) => {
    try {
      take(piece)
    } catch {
      // The browser speaks the other form.
      stream.destroy()
    }
  })
}

/**
 * Delivers messages one at a time, so that whoever awaits an answer goes on with it before the next message is handled.
 */
function oneByOne(receive: (message: unknown) => void) {
  const waiting: unknown[] = []

  function next() {
    receive(waiting.shift())
    if (waiting.length > 0) setImmediate(next)
  }
  return (message: unknown) => {
    if (waiting.push(message) === 1) setImmediate(next)
  }
}
