/*
 * Checks which key presses `opensBrowserThings` refuses and which it leaves to the page or
 * browser. Presses are written as words, which `pressed` turns into the fields of a key event.
 */
import { expect, test } from 'vitest'
import { opensBrowserThings } from './browserKeys.ts'

/**
 * The last word is the key, those before it are held down. `code` matters only for keys outside
 * the Latin script, so most cases leave it empty.
 */
function pressed(keys: string, code = '') {
  const parts = keys.split(' ')
  const held = (name: string) => parts.slice(0, -1).includes(name)
  return {
    key: parts.at(-1) ?? '',
    code,
    ctrlKey: held('Ctrl'),
    metaKey: held('Meta'),
    altKey: held('Alt'),
    shiftKey: held('Shift'),
    altGraph: held('AltGr'),
  }
}

test.each([
  'Ctrl n',
  'Ctrl Shift N',
  'Meta t',
  'Ctrl p',
  'Ctrl 1',
  'F1',
  'F10',
  'F12',
  'Ctrl Shift Delete',
  'Alt Home',
  'Shift Escape',
])('%s does nothing', keys => expect(opensBrowserThings(pressed(keys))).toBe(true))

test.each([
  'a',
  'Shift A',
  'Ctrl c',
  'Ctrl V',
  'Ctrl Shift Z',
  'Ctrl f',
  'Ctrl +',
  'Ctrl ArrowLeft',
  'Ctrl Enter',
  'Alt ArrowLeft',
  'F5',
  'Shift F10',
  'F11',
  'Escape',
  'Tab',
  'Ctrl Alt AltGr q',
])('%s works', keys => expect(opensBrowserThings(pressed(keys))).toBe(false))

// The Russian т on `KeyN` counts as n and is refused. Latin letters count as themselves: on the
// French keyboard, a works although it is on `KeyQ`, and the Latvian š is refused although it is
// on `KeyA`.
test.each([
  ['Russian', 'Ctrl с', 'KeyC', 'works'],
  ['Russian', 'Ctrl Shift Я', 'KeyZ', 'works'],
  ['Russian', 'Ctrl т', 'KeyN', 'does nothing'],
  ['Hebrew', 'Ctrl ה', 'KeyV', 'works'],
  ['Hindi', 'Ctrl ं', 'KeyX', 'works'],
  ['Persian', 'Ctrl ۰', 'Digit0', 'works'],
  ['Arabic', 'Ctrl Shift لإ', 'KeyT', 'does nothing'],
  ['French', 'Ctrl a', 'KeyQ', 'works'],
  ['French', 'Ctrl q', 'KeyA', 'does nothing'],
  ['Latvian', 'Ctrl š', 'KeyA', 'does nothing'],
  ['Dvorak', 'Ctrl c', 'KeyI', 'works'],
  ['Dvorak', 'Ctrl j', 'KeyC', 'does nothing'],
])('on a keyboard for %s, %s (%s) %s', (_, keys, code, expected) => {
  expect(opensBrowserThings(pressed(keys, code))).toBe(expected === 'does nothing')
})
