/** The one door to the page's local and session storage. Nothing else names the raw objects. */

/** A write that the browser refused, as a rule because its storage is full. */
export class StorageRefusedError extends Error {
  override name = 'StorageRefusedError'
}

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

    /** Stores a look-and-feel preference, whose loss nobody needs to hear about. Answers whether it was stored. */
    tryWrite(key: string, text: string): boolean {
      try {
        this.write(key, text)
        return true
      } catch {
        return false
      }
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
