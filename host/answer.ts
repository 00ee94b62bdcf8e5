import type { BridgeResult } from '#bridge/call.ts'
import { systemFaultText } from './systemFault.ts'

/** The fields of what the page sent; none if it isn't a record. Each is unknown until it is read. */
export type Payload = Readonly<Record<string, unknown>>

/** An error that is returned to the page with fields besides its message. */
export class FailureWithFields extends Error {
  readonly fields: object

  constructor(message: string, fields: object) {
    super(message)
    this.fields = fields
  }
}

const isRecord = (value: unknown): value is Payload =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const readPayload = (input: unknown): Payload => (isRecord(input) ? input : {})

/** The field's text without blanks at its ends; empty when it holds anything else. */
export const readText = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

/** The field's text as it was sent. Throws the given refusal when there is none, or an empty one. */
export function requireText(value: unknown, refusal: string): string {
  if (typeof value !== 'string' || !value) throw new Error(refusal)
  return value
}

/** The field's number, also when it was sent as text; 0 when it is none. */
export const readNumber = (value: unknown): number =>
  typeof value === 'number' || typeof value === 'string' ? Number(value) || 0 : 0

/** The message of a failure, for the user: in our words for an error of the system, and the fallback if it has none. */
export const messageOf = (error: unknown, fallback: string): string =>
  systemFaultText(error) ||
  (error instanceof Error ? error.message : typeof error === 'string' ? error : '') ||
  fallback

/** Wraps a handler so that it may throw: the page still gets a plain record, never an exception. */
export function answer<Fields>(work: (payload: Payload) => Promise<Fields>, fallback: string) {
  return async (input: unknown): Promise<BridgeResult<Awaited<Fields>>> => {
    try {
      return { ok: true, ...(await work(readPayload(input))) }
    } catch (error) {
      const fields = error instanceof FailureWithFields ? error.fields : {}
      return { ok: false, ...fields, error: messageOf(error, fallback) }
    }
  }
}
