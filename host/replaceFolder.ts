import { rm } from 'node:fs/promises'
import { orWhenMissing, renameOver } from './writeFile.ts'

const remove = (folder: string) => rm(folder, { recursive: true, force: true, maxRetries: 10 })

/**
 * Puts a complete folder in the place of another, so that nobody ever finds half of either. Without a new one, the old
 * one is only removed.
 */
export async function replaceFolder(place: string, made?: string): Promise<void> {
  const old = `${place}.old`
  await remove(old)
  await orWhenMissing(renameOver(place, old), undefined)
  if (made) {
    try {
      await renameOver(made, place)
    } catch (error) {
      await orWhenMissing(renameOver(old, place), undefined)
      throw error
    }
  }
  // What another program still has open is removed the next time.
  await remove(old).catch(() => undefined)
}
