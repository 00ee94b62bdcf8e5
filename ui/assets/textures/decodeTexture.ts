import { decodeOneByteText } from '#bridge/oneByteText.ts'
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

/** A `.texture` file of the game may begin with a header of its own, before the DDS file in it. */
const skipOwnHeader = (bytes: Uint8Array) =>
  bytes.subarray(Math.max(0, decodeOneByteText(bytes.subarray(0, 1024)).indexOf('DDS ')))

/** Decodes the formats that a browser can't show; undefined for those that it shows by itself. */
export function decodeTexture(bytes: Uint8Array, name: string): Pixels | undefined {
  const ending = lastPart(name)
  try {
    if (ending === 'dds') return tryDds(bytes)
    if (ending === 'texture') return tryDds(skipOwnHeader(bytes))
    return ending === 'tga' ? decodeTga(bytes) : undefined
  } catch (cause) {
    throw new Error(`Texture decoding failed: ${messageOf(cause)}`, { cause })
  }
}
