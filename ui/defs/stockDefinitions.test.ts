/*
 * Takes stock definitions through reading, writing and reading again, and expects the same
 * records. The first two tests compare records and not texts, because flags may change from
 * booleans to words on the way. The last two compare line by line, so there the layout counts as
 * well.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { expect, test } from 'vitest'
import { serializePowerBlock } from './powersets/powerBlock.ts'
import { serializePowersetsFile } from './powersets/powersetFiles.ts'
import { type ParsedPower, parsePowerBlock, parsePowersFile } from './powersets/readPower.ts'
import { parsePowersetDef } from './powersets/readPowerset.ts'
import { listDefBlockNames, locateDefBlock } from './text/defBlocks.ts'

/**
 * Resolved from the folder of this module, so the working directory of the test run does not
 * matter.
 */
const FOLDER = resolve(import.meta.dirname, '../../src/reference-data/data/Defs/powers')

const read = (file: string) => readFileSync(join(FOLDER, file), 'utf8')
/**
 * The folder is listed while the tests are collected, so a stock file added to it gets its own
 * test. `A.powersets` does not end with `.powers`, so the two kinds stay apart.
 */
const filesOf = (ending: string) => readdirSync(FOLDER).filter(name => name.endsWith(ending))

function writeOverride(power: ParsedPower): string {
  const [category = '', setName = ''] = power.powerPath.split('.')
  // Keys that the reader did not know are handed over separately; they would otherwise not be
  // given to the writer as source fields.
  return serializePowerBlock(category, setName, power, { sourceFields: power.extras.unknownTopLevelFields })
}

/** Replaces flags by the game's words for them, as writing them does. */
const inGameWords = (record: unknown): unknown =>
  JSON.parse(JSON.stringify(record), (_, value) => (value === false ? 'kFalse' : value === true ? 'kTrue' : value))

test.each(filesOf('.powers'))('nothing of %s is lost when it is read, written and read again', file => {
  const powers = parsePowersFile(read(file))
  // With no powers the loop below would compare nothing and the test would pass.
  expect(powers).not.toEqual([])
  for (const power of powers) {
    // The body is located anew in the written text. It is parsed with the original path, which is
    // passed beside the body.
    const again = parsePowerBlock(locateDefBlock(writeOverride(power), 'Power')?.body ?? '', power.powerPath)
    expect(inGameWords(again)).toEqual(inGameWords(power))
  }
})

test.each(filesOf('.powersets'))('nothing of %s is lost when it is read, written and read again', file => {
  for (const path of listDefBlockNames(read(file), 'PowerSet')) {
    const powerset = parsePowersetDef(read(file), path)
    if (!powerset) throw new Error(`${path} was not read.`)
    const { content } = serializePowersetsFile(powerset.categoryKey, [powerset])
    expect(inGameWords(parsePowersetDef(content, path))).toEqual(inGameWords(powerset))
    expect(powerset.powers).not.toEqual([])
  }
})

test('one number changed in a stock power changes exactly its line', () => {
  const [power] = parsePowersFile(read('Blaster_Ranged_Archery.powers'))
  if (!power) throw new Error('The file holds no power.')
  const lines = read('Blaster_Ranged_Archery.powers').split('\r\n')
  // The power starts at the third line. The search wants a line that is exactly `}`, so indented
  // braces of inner blocks do not match and the slice ends with the first power.
  const stock = lines.slice(2, lines.indexOf('}') + 1)
  const written = writeOverride({ ...power, rechargeTime: 2.5 })
    .trimEnd()
    .split('\n')

  // The next check pairs lines by index, so one line too many would shift all that follow it.
  expect(written).toHaveLength(stock.length)
  expect(written.filter((line, index) => line !== stock[index])).toEqual(['\tRechargeTime         2.5'])
})

test('an override keeps what only the stock power knows', () => {
  const lines = [
    'Power A.B.C',
    '{',
    '\tName                 "C"',
    '\tDisplayName          "P9000001"',
    '\tinclude              Sample\\Other.pfx',
    '',
    '\tAttribMod',
    '\t{',
    '\t\tScale              1',
    '',
    '\t\tParams Foo',
    '\t\t{',
    '\t\t\tIndex 0',
    '\t\t}',
    '\t}',
    '}',
  ]
  // Read with `\r\n` but compared after splitting at `\n`, so the writer must not carry the `\r`
  // along.
  const [power] = parsePowersFile(lines.join('\r\n'))
  expect(power && writeOverride(power).trimEnd().split('\n')).toEqual(lines)
})
