import koffi from 'koffi'

const POINTER_SIZE = koffi.sizeof('void *')

const ONE_THREAD = 2

const initialize = koffi.load('ole32.dll').func('int __stdcall CoInitializeEx(void *reserved, uint32_t model)')

/** Must be called before anything that uses COM objects, which includes Windows' own opener. */
export function startCom(): void {
  initialize(null, ONE_THREAD)
}

/** A method of a COM interface: its place in the interface's table, and the types of what it takes. */
export interface ComMethod {
  place: number
  type: ReturnType<typeof koffi.proto>
}

export const comMethod = (place: number, ...takes: readonly string[]): ComMethod => ({
  place,
  type: koffi.proto(`int __stdcall (${['void *self', ...takes].join(', ')})`),
})

/** Calls a method of a COM object. Returns its result code, which is negative for a failure. */
export function callCom(object: unknown, method: ComMethod, ...input: unknown[]): number {
  const table: unknown = koffi.decode(object, 'void *')
  const address: unknown = koffi.decode(table, method.place * POINTER_SIZE, 'void *')
  return koffi.call(address, method.type, object, ...input)
}

/** Calls a method of a COM object, and throws if it fails. */
export function mustCallCom(object: unknown, method: ComMethod, ...input: unknown[]): void {
  const code = callCom(object, method, ...input)
  if (code < 0) throw new Error(`Windows refused a call (0x${(code >>> 0).toString(16)}).`)
}
