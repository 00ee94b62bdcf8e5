import { vi } from 'vitest'

/** Gives a test the browser's two storages, empty and with room for so many characters each. */
export function openTestStorage(capacity = 5_200_000) {
  const local = new MemoryStorage(capacity)
  vi.stubGlobal('localStorage', local)
  vi.stubGlobal('sessionStorage', new MemoryStorage(capacity))
  return local
}

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+-'

/** A random text that takes so many characters of the storage when packed: each letter holds six random bits. */
export const textThatTakes = (characters: number) =>
  Array.from({ length: characters * 2.5 }, () => LETTERS[Math.floor(Math.random() * 64)]).join('')

/** A storage that counts and refuses as a browser does: keys and values, whole texts only. */
class MemoryStorage implements Storage {
  readonly #texts = new Map<string, string>()
  readonly #capacity: number;
  [name: string]: unknown

  constructor(capacity: number) {
    this.#capacity = capacity
  }

  get length() {
    return this.#texts.size
  }

  /** Everything that is stored, to compare with later. */
  texts() {
    return Object.fromEntries(this.#texts)
  }

  get used() {
    return [...this.#texts].reduce((sum, [key, text]) => sum + key.length + text.length, 0)
  }

  key(index: number) {
    return [...this.#texts.keys()][index] ?? null
  }

  getItem(key: string) {
    return this.#texts.get(key) ?? null
  }

  setItem(key: string, text: string) {
    const before = this.#texts.get(key)
    const grown = text.length - (before?.length ?? -key.length)
    if (grown > 0 && this.used + grown > this.#capacity) throw new DOMException('full', 'QuotaExceededError')
    this.#texts.set(key, text)
  }

  removeItem(key: string) {
    this.#texts.delete(key)
  }

  clear() {
    this.#texts.clear()
  }
}
