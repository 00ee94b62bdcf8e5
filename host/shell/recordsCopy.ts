import { readFile } from 'node:fs/promises'
import { setTimeout as wait } from 'node:timers/promises'
import { writeFileWhole } from '../writeFile.ts'

const WRITE_PAUSE_MS = 500

interface StoredCopy {
  /** The browser was killed, so that this copy may hold more than the browser's own store. */
  newerThanStore: boolean
  /** Set while the program runs, for when host and browser end together and nobody sees which was ahead. */
  writtenAt?: number
  records: [key: string, value: string][]
}

const isRecord = (entry: unknown): entry is [string, string] =>
  Array.isArray(entry) && entry.length === 2 && entry.every(text => typeof text === 'string')

function readStored(text: string): StoredCopy {
  const stored: unknown = JSON.parse(text)
  if (typeof stored !== 'object' || stored === null || !('records' in stored) || !Array.isArray(stored.records)) {
    throw new Error('it has another form')
  }
  return {
    newerThanStore: 'newerThanStore' in stored && stored.newerThanStore === true,
    writtenAt: 'writtenAt' in stored && typeof stored.writtenAt === 'number' ? stored.writtenAt : 0,
    records: stored.records.filter(isRecord),
  }
}

async function loadStored(path: string): Promise<StoredCopy> {
  const text = await readFile(path, 'utf8').catch(() => undefined)
  try {
    if (text !== undefined) return readStored(text)
  } catch (error) {
    console.warn(`[DEBUG_LOG] The copy of the records could not be read: ${String(error)}`)
  }
  return { newerThanStore: false, records: [] }
}

export type RecordsCopy = Awaited<ReturnType<typeof openRecordsCopy>>

/**
 * The host's copy of everything that the page has stored. Browser profiles can be wiped whole, by a policy or by
 * hand, and a killed browser loses what it had not written yet.
 */
export async function openRecordsCopy(path: string) {
  const stored = await loadStored(path)
  const records = new Map(stored.records)
  let restoring = false
  let changed = false
  let writing: Promise<void> | undefined

  /** A full disk keeps nobody from working on, nor from closing the window. */
  const write = (state: Omit<StoredCopy, 'records'>) =>
    writeFileWhole(path, JSON.stringify({ ...state, records: [...records] } satisfies StoredCopy)).catch(error =>
      console.error('[DEBUG_LOG] The copy of the records was not written:', error),
    )

  async function writeChanges() {
    while (changed) {
      await wait(WRITE_PAUSE_MS)
      changed = false
      await write({ newerThanStore: false, writtenAt: Date.now() })
    }
    writing = undefined
  }

  function touch() {
    changed = true
    writing ??= writeChanges()
  }

  return {
    /** Whether the page must take this copy even when its own store, last written at that time, is not empty. */
    isNewerThanStore(storeWrittenAt: number): boolean {
      restoring = stored.newerThanStore || (stored.writtenAt ?? 0) > storeWrittenAt
      return restoring
    },

    /** What a page is given that asks for its records; undefined when its own store is right as it is. */
    forPage(storeIsEmpty: boolean): string | undefined {
      const wanted = records.size > 0 && (storeIsEmpty || restoring)
      restoring = false
      return wanted ? JSON.stringify([...records]) : undefined
    },

    set(key: string, value: string) {
      records.set(key, value)
      touch()
    },
    remove(key: string) {
      records.delete(key)
      touch()
    },
    clear() {
      records.clear()
      touch()
    },

    /** Takes over what the browser's store holds, once the page is there. */
    replaceAll(entries: readonly (readonly string[])[]) {
      if (entries.length === 0 && records.size > 0) {
        console.error('[DEBUG_LOG] The page did not take its records back; the copy of them is kept.')
        return
      }
      records.clear()
      for (const [key, value] of entries) if (key !== undefined && value !== undefined) records.set(key, value)
      touch()
    },

    /** Writes what is left. Called when the browser has ended. */
    async close(browserWasKilled: boolean) {
      await writing
      await write({ newerThanStore: browserWasKilled })
    },
  }
}
