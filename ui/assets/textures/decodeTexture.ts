import { messageOf } from '#ui/records/messageOf.ts'
import { lastPart } from '../entries/assetTypes.ts'
import { decodeDds } from './decodeDds.ts'
import { decodeTga } from './decodeTga.ts'
import type { Pixels } from './pixels.ts'

function tryDds(bytes: Uint8Array): Pixels {
  try {
    return decodeDds(bytes)
  } catch (cause) {
    throw new Error(`DDS decoding failed: ${messageOf(cause)}`, { cause })
  }
}

/** Decodes the formats that a browser can't show; undefined for those that it shows by itself. */
export function decodeTexture(bytes: Uint8Array, name: string): Pixels | undefined {
  const ending = lastPart(name)
  try {
    if (ending === 'dds' || ending === 'texture') return tryDds(bytes)
    return ending === 'tga' ? decodeTga(bytes) : undefined
  } catch (cause) {
    throw new Error(`Texture decoding failed: ${messageOf(cause)}`, { cause })
  }
}
