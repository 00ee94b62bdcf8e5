export interface PressedKey {
  key: string
  code: string
  ctrlKey: boolean
  metaKey: boolean
  altKey: boolean
  shiftKey: boolean
  /** AltGr, which Windows reports as Ctrl and Alt together, types characters. */
  altGraph: boolean
}

/** What Ctrl with a letter may still do: copy, cut, paste, undo, redo, select all, find, find again, reload, close. */
const KEPT_LETTERS = new Set('cxvzyafgrw')
const KEPT_SHIFTED_LETTERS = new Set('vzgr')
/** Zoom. */
const KEPT_SIGNS = new Set(['+', '-', '=', '_', '0'])

/** Keys that open a page, a panel or a window of the browser without Ctrl. */
const REFUSED_KEYS = new Set([
  'F1',
  'F6',
  'F7',
  'F12',
  'BrowserFavorites',
  'BrowserHome',
  'BrowserSearch',
  'LaunchMail',
])
const REFUSED_ALT_KEYS = new Set(['Home', 'd', 'e', 'f'])
const REFUSED_CTRL_KEYS = new Set(['Tab', 'F4', 'F5', 'PageUp', 'PageDown'])

const LATIN = /^[\p{ASCII}\p{Script=Latin}]/u

/**
 * The key as the browser's shortcuts know it. On a Russian keyboard, for one, they go by the Latin letter that is on the
 * same key elsewhere.
 */
function shortcutKey({ key, code }: PressedKey) {
  const place = LATIN.test(key) ? undefined : /^(?:Key|Digit)(.)$/.exec(code)?.[1]
  const known = place ?? key
  return known.length === 1 ? known.toLowerCase() : known
}

/** Whether this key would open something of the browser's that isn't part of the program. */
export function opensBrowserThings(pressed: PressedKey): boolean {
  const { ctrlKey, metaKey, altKey, shiftKey, altGraph } = pressed
  const key = shortcutKey(pressed)
  if (altGraph) return false
  if (REFUSED_KEYS.has(key)) return true
  if (key === 'Escape') return shiftKey
  // With Shift, it opens the menu of a text field.
  if (key === 'F10') return !shiftKey
  if (!ctrlKey && !metaKey) return altKey && (shiftKey || REFUSED_ALT_KEYS.has(key))
  if (key.length > 1) return REFUSED_CTRL_KEYS.has(key) || (shiftKey && key === 'Delete')
  if (altKey) return true
  return !KEPT_SIGNS.has(key) && !(shiftKey ? KEPT_SHIFTED_LETTERS : KEPT_LETTERS).has(key)
}
