import type { TessmarkBridge } from '#bridge/createBridge.ts'

declare global {
  var tessmarkBridge: TessmarkBridge | undefined
}

/** The bridge to the host, or undefined in a plain browser. Call this at each use and don't store the result. */
export const hostBridge = (): TessmarkBridge | undefined => globalThis.tessmarkBridge
