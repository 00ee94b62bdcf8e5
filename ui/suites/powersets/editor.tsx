/*
 * Configures the shared editor for creating and editing stored powersets. A new one begins with
 * the draft named in the address or with an empty set, and its draft is deleted after the first
 * save.
 */
import { PowersetExportPanel } from '#ui/export/powersets/PowersetExportPanel.tsx'
import type { FactRow } from '#ui/kit/FactList.tsx'
import { placePowers } from '#ui/records/powersets/newPowers.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { dropDraft, readDraft } from './keptDrafts.ts'
import { POWER_LIST } from './powerFields.ts'
import { PowersetStartOptions } from './PowersetStartOptions.tsx'
import { SET_FIELDS } from './setFields.ts'

/**
 * Empty values show a dash. The type appears only together with an archetype.
 */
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
  // A draft that is missing or can't be read gives undefined, so the editor falls back to a new
  // powerset instead of failing.
  start: query => readDraft(query.get('draft') ?? '') ?? newPowerset(),
  StartOptions: PowersetStartOptions,
  unnamed: 'Give the powerset a name before saving.',
  review: REVIEW,
  savesUnfinished: true,
  whenStored: placePowers,
  // Deletes the draft, which a stored set no longer needs, because storage is limited.
  afterFirstSave: ({ name }) => dropDraft(name),
  ExportSection: ({ record, ownFaults }) => <PowersetExportPanel powerset={record} faults={ownFaults} />,
  // An index into the sections below, so it depends on their order: a set with powers opens at 1,
  // Powers, and an empty one at 0, Identity.
  opensAt: ({ powers }) => (powers.length > 0 ? 1 : 0),
  sections: [
    { title: 'Identity', rows: SET_FIELDS },
    { title: 'Powers', rows: POWER_LIST },
  ],
}
