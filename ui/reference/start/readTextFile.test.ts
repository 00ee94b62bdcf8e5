/*
 * Reads the same text from three encodings and expects the same string.
 */
import { expect, test } from 'vitest'
import { readTextFile } from './readTextFile.ts'

/**
 * The é is one byte, 233, in the first case.
 */
const text = 'DisplayName "Café"'

test.each([
  ['the old Windows encoding', Uint8Array.from(text, letter => letter.charCodeAt(0))],
  ['UTF-8', new TextEncoder().encode(text)],
  ['UTF-8 with a byte-order mark', new TextEncoder().encode(`\uFEFF${text}`)],
])('a file in %s keeps its letters', async (_, bytes) => {
  expect(await readTextFile(new Blob([bytes]))).toBe(text)
})
