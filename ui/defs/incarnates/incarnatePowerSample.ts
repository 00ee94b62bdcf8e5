/*
 * Pairs a filled-in incarnate power with three file names, the last of them with an inherited
 * message key. The record covers awkward values: quotes in a name, backslashes in paths, a zero
 * duration and a Suppress value in two parts.
 */
import { type IncarnatePower, newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import type { Sample } from '../sample.ts'

/**
 * The inner spread of default fields is needed because the `fields` literal replaces the whole
 * object from the outer spread.
 */
export const INCARNATE_POWER_SAMPLE: Sample<IncarnatePower> = {
  record: {
    ...newIncarnatePower(),
    powerPath: 'Incarnate.Judgement.Rust_Storm',
    displayName: 'Rust "Storm"',
    slotKey: 'Judgement',
    tier: 1,
    fields: {
      ...newIncarnatePower().fields,
      VisualFX: 'menu\\Powers\\Rust.pfx',
      include: 'menu\\Powers\\Rust.pfx',
      DisplayHelp: 'Rusts all machines.',
      ToggleDroppable: 'kSometimes',
      AutoIssue: 'kTrue',
    },
    attribMods: [
      {
        blockType: 'AttribMod',
        fields: { Name: 'TempDamage', Table: 'Ranged_TempDamage', Attrib: 'kEnergy', Scale: 4, Suppress: 'A 1 | B 2' },
        extras: { unknownFields: {} },
      },
      { blockType: 'AttribMod', fields: { Attrib: 'kStun', Duration: 0 }, extras: { unknownFields: {} } },
    ],
  },
  files: [
    { filename: 'Incarnate_Judgement.powers' },
    { filename: 'Incarnate.powersets' },
    { filename: 'Incarnate.categories', inheritedPStrings: ['P1339695697'] },
  ],
}
