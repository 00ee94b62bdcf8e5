import { expect, test } from 'vitest'
import { opensBrowserThings } from './browserKeys.ts'

function pressed(keys: string) {
  const parts = keys.split(' ')
  const held = (name: string) => parts.slice(0, -1).includes(name)
  return {
    key: parts.at(-1) ?? '',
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
  'F11',
  'Escape',
  'Tab',
  'Ctrl Alt AltGr q',
])('%s works', keys => expect(opensBrowserThings(pressed(keys))).toBe(false))
