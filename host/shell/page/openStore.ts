import { RECORDS_PATH, type StoreSession } from './setup.ts'
import { SEAL_KEY, checksumOf, isCopyRight, readSeal, writeSeal } from './storeSeal.ts'

/**
 * Fills the store from the host's copy. The request blocks on purpose: the page's first script must not find the store
 * half filled.
 */
function takeCopy(): boolean {
  const request = new XMLHttpRequest()
  request.open('GET', RECORDS_PATH, false)
  request.send()
  if (request.status !== 200) return false

  const records: [key: string, value: string][] = JSON.parse(request.responseText)
  localStorage.clear()
  for (const [key, value] of records) localStorage.setItem(key, value)
  return true
}

/**
 * Marks the store as written by this session. If it is too full for that, the old seal is removed, because it names
 * another session.
 */
function seal(session: number, checksum?: number) {
  try {
    localStorage.setItem(SEAL_KEY, writeSeal({ session, checksum }))
  } catch {
    localStorage.removeItem(SEAL_KEY)
  }
}

/** Seals the store when the page closes, after its last changes. They may come at each of these events. */
function sealWhenLeft(session: number) {
  let isLeft = false
  addEventListener('pagehide', () => (isLeft = true))
  for (const moment of ['pagehide', 'visibilitychange', 'unload']) {
    addEventListener(moment, () => isLeft && seal(session, checksumOf(localStorage)))
  }
}

/** Makes sure that the page's first script finds everything that was ever saved. */
export function openStore({ session, copy }: StoreSession) {
  const found = readSeal(localStorage.getItem(SEAL_KEY))
  const isReload = found?.session === session
  const store = { isEmpty: localStorage.length === 0, seal: found, checksum: () => checksumOf(localStorage) }
  // A store that could not be filled goes without a seal, so that the next start tries again.
  if (!isReload && isCopyRight(copy, store) && !takeCopy()) return
  seal(session)
  sealWhenLeft(session)
}

/** Calls `tell` with the key whenever the page changes its store. */
export function watchStore(tell: (key: string) => void) {
  for (const method of ['setItem', 'removeItem']) {
    const original: unknown = Reflect.get(Storage.prototype, method)
    if (typeof original !== 'function') continue
    Reflect.set(Storage.prototype, method, function (this: unknown, ...input: unknown[]) {
      Reflect.apply(original, this, input)
      if (this === localStorage) tell(String(input[0]))
    })
  }
}
