/*
 * Checks what the user is asked when a form moves a powerset, or renames or removes one of its
 * powers, and what is stored after the answer. A stub takes the place of the dialog: it turns the
 * question into plain lines in `asked` and replies with `answer`, which a test therefore sets
 * before it saves. Each test starts with a class "Owl" that lists the set "Ember".
 */
import { renderToStaticMarkup } from 'react-dom/server'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { validateExportStructure } from '#ui/export/checks/validateExportStructure.ts'
import type { Answer, AskedQuestion } from '#ui/kit/dialogs/askUser.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { toInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { saveNamedRecord } from './saveNamedRecord.ts'

const store = storageManager.localProvider

/**
 * The category equals the `primaryCategory` of the class below, which is why the class finds the
 * set at first.
 */
const ember = {
  ...newPowerset('Ember'),
  categoryKey: 'Owl_Ranged',
  archetypeTarget: 'Owl',
  powers: [newPower('Spark'), newPower('Glow')],
}
const heat = createMechanicFromTemplate({
  templateId: 'powerset-stacks',
  name: 'Heat',
  powerGate: 'Owl_Ranged.Ember.Spark',
})

/**
 * True updates the references, false saves without doing so, and undefined cancels the save.
 */
let answer: Answer
/** The question and everything that it lists, in words. */
let asked: string[]

beforeAll(loadArchetypeCatalog)
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.stubGlobal('dispatchEvent', ({ detail }: CustomEvent<AskedQuestion>) => {
    const { title, description } = detail.question
    // The description is a React node. Cutting its markup at the tags leaves the texts and empty
    // strings between neighbouring tags, which the filter below drops: `<li>Archetype
    // &quot;Owl&quot;</li>` gives only `Archetype "Owl"`.
    const lines = renderToStaticMarkup(description)
      .replaceAll('&quot;', '"')
      .split(/<[^>]*>/)
    asked = [title, ...lines].filter(Boolean)
    detail.answer(answer)
  })
  openTestStorage()
  // Keeps the question of one test from showing up in the next.
  asked = []
  store.create('Archetype', {
    ...newArchetype('Owl'),
    id: 'owl',
    baseArchetypeId: 'PC_Blaster',
    primaryCategory: 'Owl_Ranged',
    primaryPowersets: ['Ember'],
  })
  store.create('Powerset', { ...ember, id: 'ember' })
})

/**
 * Builds the files from the class as it is stored now, so calling it again after a save shows the
 * effect.
 */
const filesOfClass = () => validateExportStructure('Archetype', store.get('Archetype', 'owl') ?? {})
const listsEmber = () => filesOfClass().files.some(({ content }) => content.includes('PowerSets Owl_Ranged.Ember'))

test('a set moves to another class only when the user says so, and the files of the old one go without it', async () => {
  // The name stays the same, so the question shows the full paths instead, which differ in the
  // category.
  const move = () => saveNamedRecord('Powerset', { ...ember, categoryKey: 'Defender_Buff' }, 'ember', {})
  answer = undefined
  await expect(move()).rejects.toThrow('went back')
  // The class refers to the set by its bare name, which does not change, so there is nothing to
  // update. It is listed because it looks in the category that the set leaves.
  expect(asked).toEqual([
    '"Owl_Ranged.Ember" becomes "Defender_Buff.Ember"',
    'These look for it where it was, and will no longer have it:',
    'Archetype "Owl"',
  ])
  expect(store.get('Powerset', 'ember')?.categoryKey).toBe('Owl_Ranged')
  expect(listsEmber()).toBe(true)

  // Agreeing does not change the class. It still lists "Ember", but its files leave the set out,
  // and an issue says why.
  answer = true
  await move()
  expect(listsEmber()).toBe(false)
  expect(filesOfClass().issues.map(({ message }) => message)).toContain(
    'Primary Powerset "Ember" is left out. It stands in Defender_Buff, and the class looks in Owl_Ranged. To move it there, open the powerset and pick the class under Identity, even if it is named there already.',
  )
})

// "Flare" is new while "Spark" is missing, and it is otherwise alike and in the same position, so
// it counts as the successor. With "Glow" alone there is no candidate, as "Glow" was there before,
// so "Spark" counts as removed.
test.each([
  [
    'renamed',
    [newPower('Flare'), newPower('Glow')],
    ['"Spark" becomes "Flare"', 'These name it, and would lead nowhere:'],
  ],
  ['removed', [newPower('Glow')], ['"Spark" will be gone', 'These name what is gone, and will lead nowhere:']],
])('the mechanic that asks for a power is named before that is %s in its set', async (_, powers, words) => {
  // The gate of this mechanic is the full path of "Spark", so both changes affect it.
  store.create('InherentPower', { ...toInherentMechanicRecord(heat), id: 'heat' })
  answer = undefined
  await expect(saveNamedRecord('Powerset', { ...ember, powers }, 'ember', {})).rejects.toThrow('went back')
  expect(asked).toEqual([...words, 'Inherent Power "Heat" (Who gets it)'])
  expect(store.get('Powerset', 'ember')?.powers).toHaveLength(2)
})
