/*
 * Runs the sample records through the exporters and compares the outcome with texts stored on
 * disk, then reads written definitions back. One content type selects the sample, the exporter and
 * the folder, so the three must agree on that key. The first three tests take their types from
 * `SAMPLES`, while the last two list theirs, because each type there needs its own reader.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import type { ContentType } from '#ui/records/contentTypes.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { parseAnimationSource } from './animations/readAnimation.ts'
import { SAMPLE_STOCK_CLASS } from './archetypes/archetypeSample.ts'
import { parseRecipeDefs } from './crafting/readRecipe.ts'
import { parseSalvageDefs } from './crafting/readSalvage.ts'
import { EXPORTERS } from './exporters.ts'
import { parseIncarnatePowerDef } from './incarnates/readIncarnatePower.ts'
import { parseInherentPowerDef } from './inherent-powers/readInherentPower.ts'
import { findBraceFault } from './merge/braceFault.ts'
import { parseNpcDef } from './npcs/readNpc.ts'
import { SAMPLES } from './samples.ts'
import { parseTemporaryPowerDef } from './temporary-powers/readTemporaryPower.ts'
import { stripLineComments } from './text/defComments.ts'

/**
 * The exporters ask for a class by its id. The one sample class is known here, and another id
 * gives undefined.
 */
const findStockClass = (id: string) => [SAMPLE_STOCK_CLASS].find(entry => entry.id === id)
const writeSample = <T extends ContentType>(type: T) => EXPORTERS[type](SAMPLES[type].record, findStockClass)

test.each(Object.keys(SAMPLES) as ContentType[])('%s: the sample is written as the files in its folder', type => {
  const folder = new URL(`./samples/${type}/`, import.meta.url)
  const { files } = SAMPLES[type]
  // Both lists are sorted, so this checks names alone: a stray file in the folder fails as much as
  // a listed one that is not there.
  expect(files.map(({ filename }) => filename).toSorted()).toEqual(readdirSync(folder).toSorted())
  // The order counts here, and so do the other terms of each file. The content must match to the
  // last space and line break.
  expect(writeSample(type)).toEqual(
    files.map(file => ({ ...file, content: readFileSync(new URL(file.filename, folder), 'utf8') })),
  )
})

test.each(Object.keys(SAMPLES) as ContentType[])('%s: the files close their blocks', type => {
  // A file without a fault adds nothing to the list, so a failure prints the faults themselves.
  expect(writeSample(type).flatMap(file => findBraceFault(file) ?? [])).toEqual([])
})

test.each(Object.keys(SAMPLES) as ContentType[])('%s: forms and lists find the name of the sample', type => {
  const { record } = SAMPLES[type]
  expect(namedRecord(type, record).name).not.toBe('')
  const messages = validateEditorEntity(type, record).map(({ message }) => message)
  // Other messages may remain, since a small sample need not satisfy each check.
  expect(messages).not.toContainEqual(expect.stringMatching('name is required'))
})

const readRecipe = (text: string) => parseRecipeDefs(text, SAMPLES.Recipe.record.sourceFile ?? '')[0]

/** A text without comments and blank lines. */
const withoutComments = (text: string) => stripLineComments(text).replace(/\n\s*(?=\n)/g, '')

test.each<[ContentType, (text: string) => unknown]>([
  ['NPC', parseNpcDef],
  ['Animation', text => parseAnimationSource(text, 'Fire-Blast')],
  ['IncarnatePower', parseIncarnatePowerDef],
  ['TemporaryPower', parseTemporaryPowerDef],
  ['InherentPower', parseInherentPowerDef],
  ['Salvage', text => parseSalvageDefs(text)[0]],
  ['Recipe', readRecipe],
])('%s: the definition, read and written again, is the same', (type, read) => {
  // The first file is the one read back; further files of the type play no part here.
  const [definition = { content: '' }] = writeSample(type)
  const [again = { content: '' }] = EXPORTERS[type](read(definition.content) as object, findStockClass)
  expect(withoutComments(again.content)).toBe(withoutComments(definition.content))
})

test.each<[ContentType, (text: string) => unknown]>([
  ['NPC', parseNpcDef],
  ['Salvage', text => parseSalvageDefs(text)[0]],
  ['Recipe', readRecipe],
])('%s: the definition, read back, gives the whole record', (type, read) => {
  // This is stricter than comparing texts: a field that the reader loses fails even if the writer
  // would give the same text without it.
  expect(read(writeSample(type)[0]?.content ?? '')).toEqual(SAMPLES[type].record)
})
