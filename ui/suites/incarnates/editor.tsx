/*
 * Describes the form in which an incarnate power is created or edited, as one suite object that
 * the editor reads. A new power begins with the page's address, is changed through the rows that
 * the sections take from fields.tsx, and is summed up in a review table that reads the same
 * record. Checks, export and the step after storing are passed in from other modules. Nothing here
 * keeps state: each function works only on the power, query or path that it is given.
 */
import { storedIncarnatePower } from '#ui/data/incarnateStore.ts'
import type { FactRow } from '#ui/kit/FactList.tsx'
import { compileCheckIncarnatePower } from '#ui/records/incarnates/incarnateChecks.ts'
import { buildIncarnateDraft } from '#ui/records/incarnates/incarnateDraft.ts'
import {
  type IncarnatePower,
  newIncarnatePower,
  normalizeIncarnateDraft,
} from '#ui/records/incarnates/incarnatePower.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { startFromExample } from '#ui/reference/examples/createDraftFromReferenceExample.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import type { EditorSection, EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import {
  AREA_FIELDS,
  BEHAVIOR_FIELDS,
  EXPERT_FIELDS,
  IDENTITY_FIELDS,
  MODIFIER_FIELDS,
  VISUAL_FIELDS,
} from './fields.tsx'
import { IncarnateExportSection } from './IncarnateExportSection.tsx'

/** Returns the power that a new form starts with, from the page's address. */
function startIncarnatePower(query: URLSearchParams): IncarnatePower {
  // A parameter that is absent reads the same as an empty one, so the code below only has to test
  // for empty text.
  const asked = (name: string) => query.get(name) ?? ''
  const displayName = asked('displayName')
  // Without a display name there is nothing to build a draft from, so the other parameters are
  // ignored. The flag stands after the spread, so it wins over whatever the new power says.
  if (!displayName) return { ...newIncarnatePower(), pathFollows: true }
  const power = buildIncarnateDraft(displayName, asked('slotKey'), asked('tier'), asked('templateKey'))
  const { powerPath, slotKey, tier } = power
  // The example is used as it is, apart from the fields that the wizard has asked for.
  const example = startFromExample(asked('referenceEntryId'))
  // The order of the spreads decides who wins: the example replaces fields of the draft, and the
  // last four replace those of the example. If the draft has tier 1 and the example tier 3, the
  // power keeps tier 1. Slot and tier come from the draft, not from the raw texts of the address.
  return normalizeIncarnateDraft({ ...power, ...example, powerPath, displayName, slotKey, tier })
}

/**
 * The fallback also stands in for an empty text, not just for a value that is absent.
 */
const says = (value: unknown, otherwise: string) => textOf(value) || otherwise

/**
 * Each row pairs a label with a function that reads the power. Where a value has no text, the row
 * says so in words or as 0: a range of 80, no radius and a recharge of 90 read "80 / 0 / 90".
 */
const REVIEW: readonly FactRow<IncarnatePower>[] = [
  ['Slot', ({ slotKey }) => slotKey || 'No Slot'],
  ['Tier', ({ tier }) => tier],
  ['Power Path', ({ powerPath }) => (powerPath ? <code>{powerPath}</code> : 'Not set')],
  ['Display Name', ({ displayName }) => displayName || 'Not set'],
  ['Type / Target', ({ fields }) => `${says(fields.Type, 'Unknown')} · ${says(fields.Target, 'Unknown')}`],
  [
    'Range / Radius / Recharge',
    ({ fields }) => [fields.Range, fields.Radius, fields.RechargeTime].map(value => says(value, '0')).join(' / '),
  ],
  ['Icon', ({ fields }) => says(fields.IconName, 'Not set')],
  ['Help Text', ({ fields }) => (fields.DisplayShortHelp || fields.DisplayHelp ? 'Provided' : 'Missing')],
  ['AttribMods', ({ attribMods }) => attribMods.length],
  ['Top-level fields', ({ fields }) => Object.keys(fields).length],
  ['Unknown fields', ({ extras }) => Object.keys(extras.unknownTopLevelFields).length],
]

/**
 * Only the first section has a test for completeness. A field moves from one section to another in
 * fields.tsx, since the rows are only referred to here.
 */
const SECTIONS: readonly EditorSection<IncarnatePower>[] = [
  {
    title: 'Slot & Identity',
    rows: IDENTITY_FIELDS,
    // Texts of nothing but spaces count as empty. The tier isn't tested, as its row puts 1 in
    // place of an emptied box.
    isComplete: ({ slotKey, powerPath, displayName }) =>
      [slotKey, powerPath, displayName].every(text => text.trim() !== ''),
    note: (
      <>
        Editor guidance is based on reference Incarnate examples (Judgement + Ion Judgement patterns), while still
        supporting other Incarnate families. Need help on any field? Use the <strong>?</strong> icon beside labels.
      </>
    ),
  },
  {
    title: 'Basic Behavior',
    rows: BEHAVIOR_FIELDS,
    note: 'Basic behavior controls activation, to-hit behavior, and resource costs.',
  },
  {
    title: 'Area / Targeting',
    rows: AREA_FIELDS,
    note: 'Configure area shape and targeting limits (cone, sphere, and max hit counts).',
  },
  {
    title: 'Visuals / Presentation',
    rows: VISUAL_FIELDS,
    note: 'Visual and presentation fields define icon/FX references and player-facing help text.',
  },
  {
    title: 'AttribMods',
    rows: MODIFIER_FIELDS,
    note: 'Each AttribMod card represents one modifier block from the source power. Order is preserved exactly. Beginner mode shows guided AttribMod fields. Expert mode keeps full field-map flexibility.',
  },
  {
    title: 'Advanced / Review',
    rows: EXPERT_FIELDS,
    note: 'Review before saving. Compile-check reminder: run your normal compile validation flow from the view page after saving.',
  },
]

/**
 * Creating and editing share this text, so a change shows in both.
 */
const SUBTITLE = 'Guided Incarnate authoring with Judgement-informed defaults, tooltips, and full expert control.'

export const INCARNATE_EDITOR: EditorSuite<'IncarnatePower'> = {
  kind: 'IncarnatePower',
  frame: 'steps',
  isFree: true,
  creating: { title: 'Create Incarnate Power', subtitle: SUBTITLE },
  editing: { title: 'Edit Incarnate Power', subtitle: SUBTITLE },
  start: startIncarnatePower,
  StartOptions: () => (
    <CreateFromExampleDialog type="incarnate" triggerLabel="Use Reference Start" showScratchOption={false} />
  ),
  sections: SECTIONS,
  unnamed: 'Display name is required.',
  taken: path => `Power path "${path}" already exists.`,
  check: compileCheckIncarnatePower,
  review: REVIEW,
  ExportSection: IncarnateExportSection,
  whenStored: storedIncarnatePower,
}
