/** The page's local and session storage. All other code uses this module, not the browser's own objects. */

/** A write that the browser refused, as a rule because its storage is full. */
export class StorageRefusedError extends Error {
  override name = 'StorageRefusedError'
}

/** The key that `hasRoomFor` tries to write. It is short, because keys take room too. */
const TRIED_KEY = '?'

function openStore(open: () => Storage | undefined) {
  const storage = () => {
    try {
      return open()
    } catch {
      return undefined
    }
  }

  return {
    /** The stored text, or null when there is none or the page has no storage. */
    read(key: string): string | null {
      try {
        return storage()?.getItem(key) ?? null
      } catch {
        return null
      }
    },

    /** Stores a text, whole or not at all. Throws `StorageRefusedError` when the browser refuses. */
    write(key: string, text: string): void {
      const target = storage()
      if (!target) throw new StorageRefusedError('This page has no storage.')
      try {
        target.setItem(key, text)
      } catch (cause) {
        throw new StorageRefusedError('Storage is full. Delete something you no longer need, then save again.', {
          cause,
        })
      }
    },

    /** Stores several texts, all or none. Throws `StorageRefusedError` like `write`. */
    writeAll(texts: ReadonlyMap<string, string>): void {
      // A single text needs no copy to restore, and reading a large one takes time.
      if (texts.size === 1) return texts.forEach((text, key) => this.write(key, text))

      const before = new Map([...texts.keys()].map(key => [key, this.read(key)]))
      const growth = (key: string) => (texts.get(key)?.length ?? 0) - (before.get(key)?.length ?? 0)
      // Shrinking texts are written first and restored last: no step needs more room than the start or the end.
      const order = [...texts.keys()].toSorted((one, other) => growth(one) - growth(other))
      const written: string[] = []
      try {
        for (const key of order) {
          this.write(key, texts.get(key) ?? '')
          written.unshift(key)
        }
      } catch (error) {
        for (const key of written) {
          const text = before.get(key) ?? null
          if (text === null) this.remove(key)
          else this.write(key, text)
        }
        throw error
      }
    },

    /** Stores a text whose loss the user needn't hear about, such as a preference. Returns whether it was stored. */
    tryWrite(key: string, text: string): boolean {
      try {
        this.write(key, text)
        return true
      } catch {
        return false
      }
    },

    /** Whether so many more characters fit. The browser doesn't tell, so this tries to write them. */
    hasRoomFor(length: number): boolean {
      if (length <= 0) return true
      const fits = this.tryWrite(TRIED_KEY, ' '.repeat(length - TRIED_KEY.length))
      this.remove(TRIED_KEY)
      return fits
    },

    remove(key: string): void {
      storage()?.removeItem(key)
    },

    keys(): string[] {
      const target = storage()
      return target ? Array.from({ length: target.length }, (_, index) => target.key(index) ?? '') : []
    },
  }
}

export const localStore = openStore(() => globalThis.localStorage)
export const sessionStore = openStore(() => globalThis.sessionStorage)
