/*
 * Describes the archetype editor as data: how a record is started and opened, which steps fill it
 * in, and which rows sum it up for review. The first two steps take their fields from
 * IDENTITY_FIELDS and BASE_FIELDS, the next two from components of their own, and the last has no
 * fields at all. The review rows and the completeness tests are functions of the record that they
 * are given, and no state is kept here. Where they need the base class they resolve it through
 * baseOf.
 */
import { classStemOf } from '#ui/defs/archetypes/archetypeNames.ts'
import type { FactRow } from '#ui/kit/FactList.tsx'
import { type ArchetypeRecord, newArchetype, withoutMadeClass } from '#ui/records/archetypes/archetype.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { baseOf } from './builder/chooseBase.ts'
import { inheritedInReview } from './builder/inheritance.ts'
import { PowersetLinks } from './builder/PowersetLinks.tsx'
import { StatsStep } from './builder/StatsStep.tsx'
import { BASE_FIELDS, IDENTITY_FIELDS } from './fields.tsx'
import { nameOfBase } from './stats/nameOfBase.ts'

/**
 * The count stands before the names, so two powersets A and B read "2: A, B". An empty list gets
 * words of its own, because the template would leave a bare "0: ".
 */
const linked = (names: readonly string[]) => (names.length > 0 ? `${names.length}: ${names.join(', ')}` : 'None linked')

/**
 * Resolves the base before it looks at baseArchetypeId, so an id for which baseOf finds nothing
 * reads "Not selected" too.
 */
function basedOn(archetype: ArchetypeRecord): string {
  const base = baseOf(archetype)
  if (!base) return 'Not selected'
  // A base can be there without a picked id, as with an imported class that is its own base. Only
  // a picked one is shown with its id.
  return archetype.baseArchetypeId ? `${base.displayName} (${base.id})` : nameOfBase(base)
}

/**
 * The fallbacks use || and not ??, so that an empty string, as a cleared text field leaves it,
 * also shows the dash or the substitute text.
 */
const REVIEW: readonly FactRow<ArchetypeRecord>[] = [
  ['Display Name', ({ displayName }) => displayName || '—'],
  ['Filename', archetype => `${archetype.name ? classStemOf(archetype) : '???'}.def`],
  ['Faction', ({ faction }) => faction],
  ['Based On', basedOn],
  ['Primary Category', ({ primaryCategory }) => primaryCategory || '—'],
  ['Secondary Category', ({ secondaryCategory }) => secondaryCategory || '—'],
  ['Description', ({ description }) => description || 'No description'],
  ['Primary Powersets', ({ primaryPowersets }) => linked(primaryPowersets)],
  ['Secondary Powersets', ({ secondaryPowersets }) => linked(secondaryPowersets)],
  [
    'Stats',
    archetype => {
      // inheritedInReview reads the tables of the base, so it may only run once there is one.
      // Without a base the row's value is undefined.
      const base = baseOf(archetype)
      return base && <p>{inheritedInReview(base, archetype)}</p>
    },
  ],
]

/**
 * The sections stand in the order of the steps, and their notes carry the step numbers as plain
 * text: whoever moves a section must renumber the notes. Only the first two sections have an
 * isComplete test.
 */
export const ARCHETYPE_EDITOR: EditorSuite<'Archetype'> = {
  kind: 'Archetype',
  frame: 'steps',
  creating: {
    title: 'Create New Archetype',
    subtitle: 'Build a custom Class by cloning a canonical archetype and overriding header fields',
  },
  editing: { title: 'Edit Archetype', subtitle: 'Modify your archetype and regenerate its .def file' },
  start: () => newArchetype(),
  // Drops a class file that Tessmark has made, so that a class file in the form is always an imported one.
  whenOpened: withoutMadeClass,
  StartOptions: () => (
    <CreateFromExampleDialog type="archetype" triggerLabel="Use Reference Start" showScratchOption={false} />
  ),
  unnamed: 'Please fill in the archetype name before finishing.',
  review: REVIEW,
  sections: [
    {
      title: 'Identity',
      rows: IDENTITY_FIELDS,
      // Both texts are needed: the name "PsionicTank" with an empty display name gives false.
      // Boolean turns the string that && yields into a real true or false.
      isComplete: ({ name, displayName }) => Boolean(name && displayName),
      note: (
        <>
          <strong>Step 1: Identity</strong>
          <br />
          The internal name becomes the file name <code>PC_&lt;Name&gt;.def</code>, for villains{' '}
          <code>V_PC_&lt;Name&gt;.def</code>. It must be alphanumeric.
        </>
      ),
    },
    {
      title: 'Base Archetype & Role',
      rows: BASE_FIELDS,
      // Either a picked id or a base that baseOf finds without one will do, so an imported class
      // needs no new choice here. Both categories must be filled in as well.
      isComplete: archetype =>
        Boolean(
          (archetype.baseArchetypeId || baseOf(archetype)) && archetype.primaryCategory && archetype.secondaryCategory,
        ),
      note: (
        <>
          <strong>Step 2: Base Archetype & Role</strong>
          <br />
          Your archetype inherits all attribute tables of its base verbatim and overrides only header fields.
          <br />
          <br />
          <strong>Tip:</strong> For "a Tanker, but with different powers", pick PC_Tanker and point the categories at
          your own powerset categories.
        </>
      ),
    },
    {
      title: 'Stats (optional)',
      rows: [{ component: StatsStep, edits: ['statOverrides'] }],
      note: (
        <>
          <strong>Step 3: Stats (optional)</strong>
          <br />
          Tune base scalars and per-level curves on top of the base. Anything you don't touch is inherited verbatim, so
          you can skip this step.
        </>
      ),
    },
    {
      title: 'Link Powersets',
      rows: [{ component: PowersetLinks }],
      note: (
        <>
          <strong>Step 4: Link Powersets</strong>
          <br />
          Powersets are built in the powerset flow. Here you pick which existing ones this archetype can use. They are
          exported as <code>Player_&lt;Category&gt;.categories</code> fragments, which the merge tool unions into the
          game data. A category that the game already has needs no linking.
        </>
      ),
    },
    {
      title: 'Export',
      rows: [],
      note: (
        <>
          <strong>Almost Done! Review & Generate</strong>
          <br />
          The export holds the archetype's .def and .ms, its registration in classes.def or villain_classes.def, and a
          .categories fragment for each category with linked powersets.
        </>
      ),
    },
  ],
}
