import type { RecordsCopyState } from './setup.ts'

/** The key under which the page's store has its seal: which session wrote it and, once that has ended, a checksum. */
export const SEAL_KEY = 'tessmark-seal'

export interface Seal {
  session: number
  /** Missing while the session runs, and also later if it was interrupted. */
  checksum?: number
}

export function readSeal(text: string | null): Seal | undefined {
  const [session = 0, checksum] = (text ?? '').split(' ').map(Number)
  if (!session) return undefined
  return checksum === undefined ? { session } : { session, checksum }
}

export const writeSeal = ({ session, checksum }: Seal): string => [session, checksum].join(' ').trimEnd()

/** One number for everything but the seal. Texts of millions of characters take milliseconds. */
export function checksumOf(store: Storage): number {
  const keys = Array.from({ length: store.length }, (_, index) => store.key(index) ?? '')
  let sum = 0
  const add = (number: number) => (sum = Math.imul(sum ^ number, 0x01000193))
  for (const key of keys.filter(name => name !== SEAL_KEY).toSorted()) {
    for (const text of [key, store.getItem(key) ?? '']) {
      for (let at = 0; at < text.length; at++) add(text.charCodeAt(at))
      add(text.length)
    }
  }
  return sum
}

/** Whether the host's copy must replace the page's store, because that is empty, damaged or older. */
export function isCopyRight(
  copy: RecordsCopyState | undefined,
  store: { isEmpty: boolean; seal: Seal | undefined; checksum: () => number },
): boolean {
  if (!copy) return false
  if (store.isEmpty) return true
  const { session = copy.session, checksum } = store.seal ?? {}
  if (session !== copy.session) return session < copy.session
  return checksum === undefined ? copy.isNewer : checksum !== store.checksum()
}
