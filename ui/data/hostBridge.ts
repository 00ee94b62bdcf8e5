import type { TessmarkBridge } from '#bridge/createBridge.ts'

declare global {
  var tessmarkBridge: TessmarkBridge | undefined
}

/** The page's way to the host, or undefined in a plain browser. Ask at each use: never keep the answer. */
export const hostBridge = (): TessmarkBridge | undefined => globalThis.tessmarkBridge
