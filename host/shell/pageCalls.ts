import { randomUUID } from 'node:crypto'
import { ANSWER_PATH, type CallText, type HostMessage, type PageMessage } from './page/setup.ts'
import type { LeavingSource } from './shell.ts'

/** Longer answers are fetched by the page, which is several times faster than a message. */
const MESSAGE_LENGTH = 100_000
const PIECE_BYTES = 16_000_000
/** Room for eight attachments of 10 MiB as Base64, and some more. */
const CALL_LENGTH = 200_000_000

interface Unfinished {
  texts: string[]
  length: number
}

const isObject = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null

function parseObject(text: string): Readonly<Record<string, unknown>> | undefined {
  try {
    const value: unknown = JSON.parse(text)
    return isObject(value) ? value : undefined
  } catch {
    return undefined
  }
}

function readPageMessage(text: string): PageMessage | undefined {
  const { kind, id, piecesLeft, text: piece, permission, address, source, key } = parseObject(text) ?? {}
  if (kind === 'stored' && typeof key === 'string') return { kind, key }
  if (kind === 'permission-refused' && typeof permission === 'string') return { kind, permission }
  if (kind === 'leaving' && typeof address === 'string') {
    return { kind, address, source: source === 'will-navigate' ? source : 'window-open' }
  }
  if (kind !== 'call' || typeof piece !== 'string') return undefined
  if (typeof id !== 'number' || typeof piecesLeft !== 'number') return undefined
  return { kind, id, piecesLeft, text: piece }
}

function readCall(text: string): CallText | undefined {
  const { channel, input } = parseObject(text) ?? {}
  return typeof channel === 'string' ? { channel, input } : undefined
}

const sentence = (error: unknown) => (error instanceof Error ? error.message : String(error))

export interface PageCallEvents {
  call(channel: string, input: unknown): Promise<unknown>
  leaving(address: string, source: LeavingSource): void
  permissionRefused(permission: string): void
  /** The page has changed its store under this key. */
  stored(key: string): void
}

/** Reads what the page sends and answers its calls, in the order in which the host finishes them. */
export function createPageCalls(events: PageCallEvents) {
  const unfinished = new Map<string, Unfinished>()
  const largeAnswers = new Map<string, Buffer>()

  /** The whole text of a call, once its last piece has arrived. */
  function join(source: string, message: PageMessage & { kind: 'call' }): string | undefined {
    const key = `${source} ${message.id}`
    const call = unfinished.get(key) ?? { texts: [], length: 0 }
    call.length += message.text.length
    if (call.length <= CALL_LENGTH) call.texts.push(message.text)
    unfinished.set(key, call)
    if (message.piecesLeft > 0) return undefined

    unfinished.delete(key)
    if (call.length > CALL_LENGTH) throw new Error('This is too large to be handed over in one piece.')
    return call.texts.join('')
  }

  function answerMessage(id: number, value: unknown): HostMessage {
    const text = JSON.stringify(value ?? null)
    if (text.length <= MESSAGE_LENGTH) return { kind: 'answer', id, value }

    const bytes = Buffer.from(text)
    const address = `${ANSWER_PATH}${randomUUID()}`
    largeAnswers.set(address, bytes)
    return { kind: 'large-answer', id, address, pieces: Math.ceil(bytes.length / PIECE_BYTES) }
  }

  async function answerCall(source: string, message: PageMessage & { kind: 'call' }): Promise<HostMessage | undefined> {
    const { id } = message
    try {
      const text = join(source, message)
      if (text === undefined) return undefined
      const call = readCall(text)
      if (!call) throw new Error('This call names no channel.')
      return answerMessage(id, await events.call(call.channel, call.input))
    } catch (error) {
      return { kind: 'failure', id, error: sentence(error) }
    }
  }

  return {
    /** `source` tells one document's calls from the next one's. */
    async receive(source: string, text: string): Promise<HostMessage | undefined> {
      const message = readPageMessage(text)
      switch (message?.kind) {
        case 'call':
          return answerCall(source, message)
        case 'leaving':
          events.leaving(message.address, message.source)
          break
        case 'permission-refused':
          events.permissionRefused(message.permission)
          break
        case 'stored':
          events.stored(message.key)
          break
        case undefined:
      }
      return undefined
    },

    /** Returns one piece of a large answer. After the last piece the answer is removed from memory. */
    takeAnswerPiece(path: string): Buffer | undefined {
      const end = path.lastIndexOf('/')
      const address = path.slice(0, end)
      const start = Number(path.slice(end + 1)) * PIECE_BYTES
      const bytes = largeAnswers.get(address)
      if (bytes && start + PIECE_BYTES >= bytes.length) largeAnswers.delete(address)
      return bytes?.subarray(start, start + PIECE_BYTES)
    },

    /** Discards unfinished calls and answers. When the page has been replaced, nobody waits for them. */
    forget() {
      unfinished.clear()
      largeAnswers.clear()
    },
  }
}
