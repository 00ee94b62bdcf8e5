/*
 * Describes the list of modifier blocks in the power form: how a block is titled, created, copied
 * and edited. New blocks come from the default or from a template, and all are edited through the
 * single ModifierFields row.
 */
import type { FormRow, ListRows } from '#ui/kit/form/fieldRows.ts'
import { copyAttribMod, createDefaultAttribMod } from '#ui/records/attribMod.ts'
import { ATTRIB_MOD_TEMPLATES } from '#ui/records/attribModTemplates.ts'
import { completeAttribMod } from '#ui/records/incarnates/changeAttribMod.ts'
import type { IncarnateAttribMod, IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { ModifierFields } from './ModifierFields.tsx'

function attribModSummary(modifier: IncarnateAttribMod) {
  // The block is completed before its names are read. A block named Ones with neither of the other
  // texts reads "Ones · UnknownAttrib · UnknownType".
  const { Name, Attrib, Type } = completeAttribMod(modifier)
  return `${textOf(Name) || 'Unnamed'} · ${textOf(Attrib) || 'UnknownAttrib'} · ${textOf(Type) || 'UnknownType'}`
}

/**
 * The list of an incarnate power's modifier blocks, with the names from the file. Other kinds of powers ask for effects
 * in plain words.
 */
export const MODIFIER_LIST: ListRows<IncarnatePower, 'attribMods', IncarnateAttribMod, FormRow<IncarnateAttribMod>> = {
  list: 'attribMods',
  label: 'AttribMod Blocks',
  itemLabel: 'Blank AttribMod',
  note: 'No AttribMod blocks yet. Add a blank or templated block to start.',
  rows: [{ component: ModifierFields }],
  title: attribModSummary,
  create: createDefaultAttribMod,
  starts: ATTRIB_MOD_TEMPLATES.map(({ label, description, block }) => ({
    label,
    title: description,
    create: () => copyAttribMod(block),
  })),
  // A deep copy, so that editing the new block can't change values nested in the old one.
  copy: block => structuredClone(block),
  isOrdered: true,
}
