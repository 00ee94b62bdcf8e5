/*
 * Sets up the one-page editor for a standalone power and creates the power it starts with from the
 * address. The defaults apply only to answers that are absent: "displayName=" gives an empty name,
 * not "New Inherent Power". Any mode other than "template" becomes "scratch".
 */
import { createInherentPowerEntity, type InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { SINGLE_POWER_FIELDS } from './singlePowerFields.ts'
import { ToolTabs } from './ToolTabs.tsx'

/** Returns the power that the form starts with, from the page's address. */
export const startSinglePower = (query: URLSearchParams): InherentPower =>
  createInherentPowerEntity({
    displayName: query.get('displayName') ?? 'New Inherent Power',
    internalName: query.get('internalName') ?? 'NewInherentPower',
    effectType: query.get('effectType') ?? '',
    targetType: query.get('targetType') ?? '',
    referenceEntryId: query.get('referenceEntryId') ?? '',
    mode: query.get('mode') === 'template' ? 'template' : 'scratch',
  })

/**
 * All the fields sit in one section on one page, unlike the steps of the mechanic editor.
 * StartOptions is the same ToolTabs component that the mechanic editor uses.
 */
export const SINGLE_POWER_EDITOR: EditorSuite<'InherentPower'> = {
  kind: 'InherentPower',
  frame: 'page',
  creating: {
    title: 'Single Power',
    subtitle:
      'A single standalone inherent power block (Sprint-style). For gameplay-identity systems like Fury, Domination, or Impulse stacks, use the Inherent Powers tab.',
  },
  editing: { title: 'Edit Single Power', subtitle: 'A single standalone inherent power block (Sprint-style).' },
  start: startSinglePower,
  StartOptions: ToolTabs,
  unnamed: 'Give the inherent power a name before saving.',
  sections: [{ title: 'Inherent Power', rows: SINGLE_POWER_FIELDS }],
}
