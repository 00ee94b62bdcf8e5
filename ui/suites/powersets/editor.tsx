import type { FactRow } from '#ui/kit/FactList.tsx'
import { addedPower, copiedPower, placePowers } from '#ui/records/powersets/newPowers.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { POWER_FIELDS } from './powerFields.ts'
import { SET_FIELDS } from './setFields.ts'

const REVIEW: readonly FactRow<Powerset>[] = [
  ['Display Name', ({ displayName }) => displayName || '—'],
  ['Internal Name', ({ name }) => name || '—'],
  ['Archetype', ({ archetypeTarget, type }) => (archetypeTarget ? `${archetypeTarget}, ${type}` : '—')],
  ['Powers', ({ powers }) => powers.length],
]

export const POWERSET_EDITOR: EditorSuite<'Powerset'> = {
  kind: 'Powerset',
  frame: 'tabs',
  creating: { title: 'Create Powerset', subtitle: 'A set of powers for one class' },
  editing: { title: 'Edit Powerset', subtitle: 'Powers, effects and texts' },
  start: () => newPowerset(),
  unnamed: 'Give the powerset a name before saving.',
  review: REVIEW,
  savesUnfinished: true,
  whenStored: placePowers,
  opensAt: ({ powers }) => (powers.length > 0 ? 1 : 0),
  sections: [
    { title: 'Identity', rows: SET_FIELDS },
    {
      title: 'Powers',
      rows: [
        {
          list: 'powers',
          label: 'Powers',
          itemLabel: 'Power',
          note: 'No powers yet. Click Add Power to start building the powerset.',
          rows: POWER_FIELDS,
          create: addedPower,
          copy: copiedPower,
          isOrdered: true,
          look: 'beside',
          mark: ({ unlockLevel }) => unlockLevel,
        },
      ],
    },
  ],
}
