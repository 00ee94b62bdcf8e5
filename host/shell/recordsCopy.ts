import { setTimeout as wait } from 'node:timers/promises'
import type { StoreSession } from './page/setup.ts'
import { SEAL_KEY } from './page/storeSeal.ts'
import { openRecordsFile } from './recordsFile.ts'

const WRITE_PAUSE_MS = 500
const RETRY_MS = 2000

export type RecordsCopy = Awaited<ReturnType<typeof openRecordsCopy>>

const isSame = (records: ReadonlyMap<string, string>, others: ReadonlyMap<string, string>) =>
  records.size === others.size && [...records].every(([key, value]) => others.get(key) === value)

/**
 * Opens the host's copy of everything that the page has stored. Browser profiles can be deleted by a policy or by hand,
 * they can be damaged, and a killed browser loses what it had not written yet. `tellFault` is called each time that the
 * copy can't be written, and once without a fault when it can again.
 */
export async function openRecordsCopy(path: string, tellFault: (fault: unknown) => void = () => {}) {
  const file = await openRecordsFile(path)
  const session = Math.max(Date.now(), file.stored.session + 1)
  let records = new Map(file.stored.records)
  let { changedAt } = file.stored
  /** True while the page's store is being filled from the copy: changes reported meanwhile are not the user's. */
  let isFilling = false
  /** True once the page's own store has been read; until then the copy is still the last session's. */
  let isOfSession = false
  let isChanged = false
  let isFailing = false
  /**
   * True once writing has failed. A full disk fails the browser as well, which then writes nothing more into its own
   * store until it is started again.
   */
  let isOnlyStore = false
  let writing: Promise<void> | undefined
  const closing = new AbortController()

  /**
   * Writes the copy. A failure is reported, not thrown: a full disk must keep nobody from working on or closing the
   * window.
   */
  async function write(isLastWord: boolean) {
    isChanged = false
    try {
      const writer = isOfSession ? session : file.stored.session
      await file.write({ session: writer, isLastWord: isLastWord || isOnlyStore, changedAt, records: [...records] })
      if (isFailing) tellFault(undefined)
      isFailing = false
    } catch (error) {
      if (!isFailing) console.error('[DEBUG_LOG] The copy of the records was not written:', error)
      isChanged = true
      isFailing = true
      isOnlyStore = true
      tellFault(error)
    }
  }

  async function writeChanges() {
    while (isChanged && !closing.signal.aborted) {
      await wait(isFailing ? RETRY_MS : WRITE_PAUSE_MS, undefined, closing).catch(() => undefined)
      if (!closing.signal.aborted) await write(false)
    }
    writing = undefined
  }

  function change(key: string, apply: () => void) {
    if (isFilling || key === SEAL_KEY) return
    apply()
    changedAt = Date.now()
    isChanged = true
    writing ??= writeChanges()
  }

  return {
    /** What the page needs to decide whether its own store, last written at that time, is up to date. */
    sessionFor(storeWrittenAt: number): StoreSession {
      const { isLastWord, session: lastSession } = file.stored
      const isNewer = isLastWord || changedAt > storeWrittenAt
      return { session, copy: records.size > 0 ? { session: lastSession, isNewer } : undefined }
    },

    /** All records as JSON, for a page whose own store is missing some. */
    forPage(): string {
      isFilling = true
      return JSON.stringify([...records])
    },

    /** Stores a record. A text that hasn't changed is ignored, because each change writes all records. */
    set(key: string, value: string) {
      if (records.get(key) !== value) change(key, () => records.set(key, value))
    },
    remove(key: string) {
      if (records.has(key)) change(key, () => records.delete(key))
    },
    clear: () => change('', () => records.clear()),

    /** Copies everything in the browser's store, once the page has loaded. */
    replaceAll(entries: readonly (readonly string[])[]) {
      const stored = new Map(entries.map(([key = '', value = '']) => [key, value]))
      stored.delete(SEAL_KEY)
      const isHalfFilled = isFilling && [...records.keys()].some(key => !stored.has(key))
      isFilling = false
      isOfSession = true
      if (isHalfFilled || (stored.size === 0 && records.size > 0)) {
        console.error('[DEBUG_LOG] The page did not take its records back; the copy of them is kept.')
      } else if (!isSame(stored, records)) {
        change('', () => (records = stored))
      }
    },

    /** Writes what is left. Called when the browser has ended. */
    async close() {
      closing.abort()
      await writing
      if (isOfSession || isChanged) await write(isOfSession)
    },
  }
}
