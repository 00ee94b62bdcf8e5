/*
 * Sends NPCs through the whole structural validation and compares the error messages in order;
 * warnings are not looked at. The rows show what a definition needs, and that an unresolved
 * P-string is an error when typed into a record but not when it came with an imported definition.
 */
import { expect, test } from 'vitest'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { validateExportStructure } from '../validateExportStructure.ts'

/**
 * Has the Class, Level and Costume that `validateNpcBundle` looks for, so the rows that use it
 * expect no errors, even with a comment after each line.
 */
const STOCK = 'NPC "Flint"\n{\n\tDisplayName P4292860590\n\tClass Class_Boss\n\tLevel 5\n\tCostume\n\t{\n\t}\n}'

test.each<[what: string, fields: object, errors: string[]]>([
  ['a costume is all that a new one needs', { costume: 'Cop' }, []],
  ['without one nobody could be shown', {}, ['NPC definition is missing a Costume block.']],
  ['a stock text in an imported definition is the game’s', { displayName: 'P4292860590', defFileContent: STOCK }, []],
  ['comments stand where they like', { defFileContent: STOCK.replaceAll(/$/gm, ' // so') }, []],
  [
    'one that somebody has typed is nowhere to be found',
    { costume: 'Cop', displayName: 'P4292860590' },
    [
      'Referenced PString "P4292860590" does not exist in exported .ms files.',
      'Display field DisplayName references unresolved PString "P4292860590".',
    ],
  ],
  [
    'a definition of somebody’s own lacks its lines',
    { defFileContent: 'NPC "Flint"\n{\n\tAI x\n\t// Costume {\n}' },
    [
      'NPC definition is missing Class.',
      'NPC definition is missing Level.',
      'NPC definition is missing a Costume block.',
    ],
  ],
])('%s', (_, fields, errors) => {
  const { summary } = validateExportStructure('NPC', { ...newNpc('Flint'), ...fields })
  expect(summary.errors.map(({ message }) => message)).toEqual(errors)
})
