/*
 * Checks the text helpers behind the previews with small inputs made by hand: hex dumps, BIN
 * headers, effect files, sizes and times. The inputs sit on the edges of the rules, such as a 17th
 * byte that starts a new line, or a header one byte too short.
 */
import { expect, test } from 'vitest'
import { formatAssetBytes } from '../entries/formatAssetBytes.ts'
import { formatTime } from './formatTime.ts'
import { formatHexLines, formatHexPreview } from './hexDump.ts'
import { inspectBinHeader } from './inspectBinHeader.ts'
import { parsePfxText } from './parsePfxText.ts'

/**
 * Values wrap at 256, so byte 13 is 0x10a, kept as 0x0a. Byte 16 is '~', the last character that
 * counts as printable.
 */
const SEVENTEEN = Uint8Array.from({ length: 17 }, (_, i) => (i === 16 ? 0x7e : 0x3a + i * 16))

test('a dump keeps its columns on a line that is not full', () => {
  // One cell takes 2 characters and is padded to 47, the width of 16 cells, so the letters start
  // in the same column.
  expect(formatHexLines(SEVENTEEN).split('\n')).toEqual([
    '00000000  3A 4A 5A 6A 7A 8A 9A AA BA CA DA EA FA 0A 1A 2A  |:JZjz..........*|',
    `00000010  7E ${' '.repeat(44)}  |~|`,
  ])
  expect(formatHexPreview(SEVENTEEN).split('\n')).toEqual([
    '00000000  3a 4a 5a 6a 7a 8a 9a aa ba ca da ea fa 0a 1a 2a  :JZjz..........*',
    `00000010  7e ${' '.repeat(44)}  ~`,
  ])
})

const HEADER = [1, 2, 3, 4, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]

test('the type of a BIN file comes from its name, the version from its second number', () => {
  expect(inspectBinHeader(Uint8Array.from(HEADER), 'PowersAndMessages.bin')).toEqual({
    type: 'powers',
    magic: '0x04030201',
    version: 'Parse 3',
    info: 'Powers definition file (Cryptic format)',
  })
  // Only byte 4 changes, which makes the version 11, the first one above the accepted range.
  expect(inspectBinHeader(Uint8Array.from(HEADER).fill(11, 4, 5), 'a.bin')).toEqual({
    type: 'generic_bin',
    magic: '0x04030201',
    info: 'Binary file (format unknown)',
  })
  expect(inspectBinHeader(new Uint8Array(15), 'powers.bin').info).toBe('File too small to parse')
})

test('an effect file is read line by line', () => {
  // 'Alone' has no value and 'Second-Key' isn't a plain word, so neither line is a field.
  // 'HitDelay' should be a number but isn't.
  const text = [
    '// AnimBits no',
    '# Color no',
    'Alone',
    'Second-Key no',
    'AttackBits FIRE  AIM BURST',
    '7 seventh',
    'CastFrames 15 frames',
    'HitDelay abc',
    'AttackFX Powers\\Fire.fx ',
    'CastFrames .5',
    'Color  1 2 3',
  ]
  // The pairs are compared as a list, so order counts: CastFrames keeps its first place but has
  // its last value.
  expect([...parsePfxText(text.join('\r\n'))]).toEqual([
    ['AttackBits', ['FIRE', 'AIM', 'BURST']],
    ['7', 'seventh'],
    ['CastFrames', 0.5],
    ['AttackFX', 'Powers\\Fire.fx'],
    ['Color', '1 2 3'],
  ])
})

test('sizes and times are formatted', () => {
  expect([0, 1023, 1536, 2.5 * 1024 ** 2, 3 * 1024 ** 3].map(formatAssetBytes)).toEqual([
    '0 B',
    '1023 B',
    '1.5 KB',
    '2.50 MB',
    '3.00 GB',
  ])
  expect([65.9, 0, Number.NaN, Infinity].map(formatTime)).toEqual(['1:05', '0:00', '0:00', '0:00'])
})
