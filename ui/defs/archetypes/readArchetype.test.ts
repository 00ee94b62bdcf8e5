/*
 * Checks which block of a text is taken for the class, and what becomes of fields that are
 * missing, zero or spelled in another way.
 */
import { expect, test } from 'vitest'
import { parseArchetypeDef } from './readArchetype.ts'

test('a class with its name in the header', () => {
  const text = `PrimaryCategory "Blaster_RANGED"
Class Class_Blaster
{
	DisplayName "Blaster"
	HitPoints 1204.7588
	DamageScale 0
	PrimaryPowerSets Blaster_Ranged.Archery
	primarypowerset Blaster_Ranged.Fire_Blast
	PrimaryPowerSets "Quoted.Set"
}`
  // `toEqual` passes over undefined keys, so `maxHitPoints` and the absent scales aren't listed.
  // The category comes from above the block, and the quoted powerset is left out because the
  // pattern takes only bare words.
  expect(parseArchetypeDef(text)).toEqual({
    name: 'Blaster',
    displayName: 'Blaster',
    description: '',
    displayShortHelp: '',
    displayHelp: '',
    icon: '',
    faction: 'Hero',
    powerPoolCategory: '',
    allowedOrigins: '',
    specialRestrictions: '',
    connectHpAndStatus: '',
    primaryCategory: 'Blaster_RANGED',
    secondaryCategory: '',
    hitPoints: 1204.7588,
    damageScale: 0,
    primaryPowersets: ['Blaster_Ranged.Archery', 'Blaster_Ranged.Fire_Blast'],
    secondaryPowersets: [],
  })
})

// Headers are searched under all keywords before `Name` lines are, and `ClassDef` goes before
// `Class`. Hence the `B` in the last two rows.
test.each([
  ['class files name their class inside', 'Class\n{\n\tName "Class_Blaster"\n}', undefined, 'Blaster'],
  ['also when one is asked for', 'Class\n{\n\tName "Class_Blaster"\n}', 'class_blaster', 'Blaster'],
  ['the name of its archetype will do', 'Class A { X 1 }\nClass\n{\nName Class_Blaster\n}', 'Blaster', 'Blaster'],
  ['and so will that of its file', 'Class V_PC_Brute { X 1 }', 'Brute', 'Brute'],
  ['another name is another class', 'Class\n{\n\tName "Class_Blaster"\n}', 'Class_Brute', undefined],
  ['the keyword decides, not the place', 'Class A { X 1 }\nClassDef B { X 1 }', undefined, 'B'],
  ['a name in the header goes first', 'ClassDef { Name A }\nArchetype B { X 1 }', undefined, 'B'],
])('%s', (_, text, asked, name) => {
  expect(parseArchetypeDef(text, asked)?.name).toBe(name)
})
