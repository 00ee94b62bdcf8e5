import { messageOf } from '#ui/records/messageOf.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { lastPart } from '../entries/assetTypes.ts'
import { runInWorker } from '../worker/runInWorker.ts'
import { openEntry } from './openEntry.ts'

/** What a preview shows: bytes, or the object URL of a picture or sound, which must be revoked after use. */
export interface PreviewData {
  bytes?: Uint8Array
  url?: string
  /**
   * Why a picture could not be decoded. `url` then has the original file, which the browser may still be able to show.
   */
  problem?: string
}

const AUDIO_TYPES = new Map([
  ['ogg', 'audio/ogg'],
  ['wav', 'audio/wav'],
])

async function load(entry: AssetEntry): Promise<PreviewData> {
  const stored = await openEntry(entry)
  if (entry.assetType === 'texture') {
    const { picture, problem } = await runInWorker('readTexture', { stored, name: entry.name })
    if (problem) console.warn(`Texture decoding failed for ${entry.name}, using fallback:`, problem)
    return { url: URL.createObjectURL(picture), problem }
  }
  const bytes = await runInWorker('readBytes', stored)
  if (entry.assetType !== 'audio') return { bytes }
  const type = AUDIO_TYPES.get(lastPart(entry.name)) ?? 'audio/mpeg'
  return { url: URL.createObjectURL(new Blob([bytes], { type })) }
}

export async function loadPreview(entry: AssetEntry): Promise<PreviewData> {
  try {
    return await load(entry)
  } catch (cause) {
    throw new Error(`Failed to load asset: ${messageOf(cause)}`, { cause })
  }
}
