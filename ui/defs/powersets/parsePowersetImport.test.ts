/*
 * Checks how a powerset is read from the text of a file: which error other kinds of files get, how
 * one set among several is chosen, and which power blocks beside a set belong to it. The sets are
 * built by one helper, and the expected errors are parts of the full messages.
 */
import { expect, test } from 'vitest'
import { parsePowersetImport } from './parsePowersetImport.ts'

/**
 * The tab before the header and the comment behind the path must not become part of the path.
 */
const set = (path: string, ...lines: string[]) => `\tPowerSet ${path} // mine\n{\n${lines.join('\n')}\n}\n`
const FIRE = set('Blaster_Ranged.Fire_Blast', 'Powers Blaster_Ranged.Fire_Blast.Flares', 'Available 0')
const ICE = set('Blaster_Ranged.Ice_Blast', 'Powers Blaster_Ranged.Ice_Blast.Ice_Bolt')
/**
 * This header has no name, so it is counted by the separate pattern for nameless classes.
 */
const CLASS = 'Class\n{\n\tName "Class_Blaster"\n}'

// The first rule that fits decides. A category block therefore wins over the set beside it, and
// the NPC rule must come before the one for classes, since `Class Class_Lt_Grunt` counts as a
// class header too. The set that never opens is counted by its header but can't be read, which
// gives the message with the count.
test.each([
  ['a category beside a set', 'a.powersets', `PowerCategory A\n{\n}\n${FIRE}`, 'looks like a powerset category file'],
  ['a category by its name', 'A.CATEGORIES', FIRE, 'looks like a powerset category file'],
  ['a class', 'PC_Blaster.def', CLASS, 'looks like an archetype/class definition'],
  ['a class under another name', 'a.txt', CLASS, 'no PowerSet blocks were found'],
  ['an NPC, which names its class', 'a.def', 'NPC Reese\n{\nClass Class_Lt_Grunt\n}', 'looks like an NPC definition'],
  ['single powers', 'a.powers', 'Power A.B.C\n{\n}', 'looks like a power definition'],
  ['a set in a comment', 'a.powersets', `// ${FIRE.trim()}`, 'no PowerSet blocks were found'],
  ['a set without powers', 'a.powersets', set('A.B'), 'no supported power entries were extracted'],
  ['a set that never opens', 'a.powersets', 'PowerSet A.B', '(1 PowerSet block(s)), but no supported powerset entries'],
])('what is no powerset says where it belongs: %s', (_, fileName, text, message) => {
  expect(() => parsePowersetImport(text, null, { fileName })).toThrow(message)
})

test('one set of several is chosen by its whole path, in any letter case', () => {
  const read = (name?: string) => parsePowersetImport(FIRE + ICE, name, { fileName: 'Blaster_Ranged.powersets' })
  expect(read()).toMatchObject({ name: 'Fire_Blast', powers: [{ name: 'Flares' }] })
  expect(read('blaster_ranged.ice_blast')).toMatchObject({
    name: 'Ice_Blast',
    powersetPath: 'Blaster_Ranged.Ice_Blast',
  })
  // The last part of a path is not enough to find a set. The count of 2 comes from the headers of
  // both sets.
  expect(() => read('Ice_Blast')).toThrow('"Ice_Blast" was not found. This file has 2 PowerSet block(s)')
})

test('the powers of a set may stand beside it, as exports write them', () => {
  const power = (path: string, type: string) => `Power ${path}\n{\n\tType ${type}\n}\n`
  const text = [
    power('Blaster_Ranged.Ice_Blast.Ice_Bolt', 'kAuto'),
    FIRE,
    power('blaster_ranged.fire_blast.Flares', 'kToggle'),
    power('Blaster_Ranged.Fire_Blast.Flares', 'kClick'),
    power('Blaster_Ranged.Fire_Blast.Blaze', 'kClick'),
  ]
  // `Ice_Bolt` is left out, since its path begins with another set. `Flares` is there twice, in
  // different letter case, and the first block gives its type. `Blaze` is read although the set
  // doesn't list it.
  expect(parsePowersetImport(text.join('')).powers).toMatchObject([
    { name: 'Flares', effectType: 'kToggle', unlockLevel: 0 },
    { name: 'Blaze', effectType: 'kClick' },
  ])
})
