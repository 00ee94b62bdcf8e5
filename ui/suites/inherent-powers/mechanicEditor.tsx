/*
 * Turns the answers in the page's address into a starting mechanic and sets up the step-by-step
 * editor for it. The query fills in a mechanic, the chain of powers is generated from that, and
 * the result is wrapped as the record that the form edits. The sections then lead from who gets
 * the mechanic, through its template, names and numbers, to the finished chain and its export.
 * Their completeness tests read the same scope, gate, template and name fields that the query can
 * fill, so an address with enough answers opens with those steps already complete.
 */
import { toInternalName } from '#ui/records/identifier.ts'
import { regenerateChain } from '#ui/records/inherent-powers/editMechanic.ts'
import { createInherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import {
  type InherentMechanicRecord,
  toInherentMechanicRecord,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { MECHANIC_SCOPE_IDS } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import {
  getMechanicTemplate,
  resolveTemplateParameters,
} from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { ChainReviewStep } from './ChainReviewStep.tsx'
import { IdentityStep } from './IdentityStep.tsx'
import { MechanicSummary } from './MechanicSummary.tsx'
import { ParametersStep } from './ParametersStep.tsx'
import { ReviewExportStep } from './ReviewExportStep.tsx'
import { ScopeStep } from './ScopeStep.tsx'
import { TemplateStep } from './TemplateStep.tsx'
import { ToolTabs } from './ToolTabs.tsx'
import { parseTuning } from './tuningQuestions.ts'

/** Returns the mechanic that a new form starts with, from the answers in the page's address. */
export function startMechanic(query: URLSearchParams): InherentMechanicRecord {
  // A missing answer and an empty one both become '', so the fallbacks with || below treat them
  // alike.
  const asked = (name: string) => query.get(name) ?? ''
  // The wizard's route passes the id as "template", so that name is read first. "templateId"
  // counts only if the first is missing or empty.
  const templateId = asked('template') || asked('templateId')
  // An unknown scope such as "everyone" becomes '', while an unknown template id is kept. The
  // tuning is spread after the template's own parameters so that it wins: "buffScale:0.03"
  // replaces the template's buffScale and leaves the others. Without an internal name in the
  // address, "Battle Frenzy" yields Battle_Frenzy and goes on following the display name; a given
  // internal name is fixed from the start.
  const mechanic = createInherentMechanic({
    scope: MECHANIC_SCOPE_IDS.find(scope => scope === asked('scope')) ?? '',
    classGate: asked('classGate'),
    powerGate: asked('powerGate'),
    templateId,
    displayName: asked('displayName'),
    name: asked('internalName') || toInternalName(asked('displayName')),
    nameFollows: !asked('internalName'),
    parameters: { ...resolveTemplateParameters(templateId), ...parseTuning(asked('tuning')) },
  })
  // The chain must be built after the tuning is merged in, or its expressions would lack the tuned
  // numbers, and before the record is made, because the record carries the mechanic together with
  // its powers.
  return toInherentMechanicRecord(regenerateChain(mechanic))
}

export const MECHANIC_EDITOR: EditorSuite<'InherentMechanic'> = {
  kind: 'InherentMechanic',
  frame: 'steps',
  isFree: true,
  hasOneMode: true,
  creating: {
    title: 'Inherent Powers',
    subtitle:
      "Author canonical inherent powers — class-gated systems like Brute's Fury, Dominator's Domination, or Kinetic Assault's Impulse stacks — attached to an archetype, a powerset, or granted to everyone.",
  },
  editing: { title: 'Edit Inherent Power', subtitle: 'Tune the mechanic, or change its chain of powers by hand.' },
  start: startMechanic,
  // Once stored, the internal name no longer follows the display name, because renaming builds the chain anew.
  whenStored: record => toInherentMechanicRecord({ ...record.mechanic, nameFollows: false }),
  StartOptions: ToolTabs,
  Summary: MechanicSummary,
  unnamed: 'Give the inherent power a name before saving.',
  sections: [
    {
      title: 'Attach To',
      blurb: 'Who gets this inherent power',
      rows: [{ component: ScopeStep, edits: ['scope', 'classGate', 'powerGate'] }],
      // Each scope counts only its own gate. With scope "archetype" and a power gate but no class
      // gate, the result is Boolean(''), so the step stays open. An empty scope is incomplete even
      // if a power gate is filled in, and "universal" needs no gate.
      isComplete: ({ mechanic: { scope, classGate, powerGate } }) =>
        scope === 'universal' || Boolean(scope === 'archetype' ? classGate : scope && powerGate),
      note: (
        <>
          Inherent powers live in different places in the game. First decide <b>who gets this inherent power</b> — this
          choice drives the gate expression stamped onto every power in the chain.
        </>
      ),
    },
    {
      title: 'Template',
      blurb: 'Pick a canonical chain shape',
      rows: [{ component: TemplateStep, edits: ['templateId'] }],
      // The id is read from the record itself, not from its mechanic. An empty string is the state
      // before a choice, as startMechanic falls back to it.
      isComplete: ({ templateId }) => templateId !== '',
      note: "Templates are built from the game's real inherent chains. Pick the shape that matches your inherent power; you will tune its numbers in the next step.",
    },
    {
      title: 'Identity',
      blurb: 'Name, help text, icon',
      rows: [{ component: IdentityStep, edits: ['name', 'displayName'] }],
      isComplete: ({ mechanic: { name, displayName } }) => Boolean(name && displayName),
    },
    {
      title: 'Parameters',
      blurb: 'Tune the numbers',
      rows: [{ component: ParametersStep }],
      // The note is a function so that it names the template of the present record. An empty or
      // unknown id has no label, and the text then says "chosen".
      note: ({ templateId }) => (
        <>
          These are the tunable numbers of the <b>{getMechanicTemplate(templateId)?.label ?? 'chosen'}</b> chain. Every
          field starts at the canonical value from the game — change only what you want to feel different. The chain
          rebuilds live as you type.
        </>
      ),
    },
    {
      title: 'Chain Review',
      blurb: 'Generated powers & advanced edits',
      rows: [{ component: ChainReviewStep }],
      mendsTheRest: true,
      note: 'This is the power chain the template generated. Most users can leave it as-is. Expand a power to edit its fields and AttribMods directly — once you do, changing template parameters regenerates the chain and replaces your manual edits.',
    },
    {
      title: 'Review & Export',
      blurb: 'Validate, preview, save',
      rows: [{ component: ReviewExportStep }],
    },
  ],
}
