/*
 * Lets the user pick Hero or Villain and marks the current faction as pressed. A click passes
 * chooseFaction to onChange as an update of the latest record, so more than the faction changes:
 * the base class and the stat overrides are reset as well.
 */
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { chooseFaction } from './chooseBase.ts'
import '../archetypes.css'

/**
 * The values are stored in the record as they stand, both as faction and as specialRestrictions,
 * so they aren't mere labels.
 */
const ARCHETYPE_FACTIONS = [
  { value: 'Hero', help: 'Based on PC_* archetypes (Blaster, Tanker, Scrapper, etc.)' },
  { value: 'Villain', help: 'Based on V_PC_* archetypes (Brute, Stalker, Mastermind, etc.)' },
]

/** Buttons for the faction of the class. */
export const FactionChoice = ({ record, onChange }: OwnRowProps<ArchetypeRecord>) => (
  <div role="group" aria-label="Faction" className="tm-factions">
    {ARCHETYPE_FACTIONS.map(({ value, help }) => (
      <button
        key={value}
        type="button"
        aria-pressed={record.faction === value}
        onClick={() => onChange(now => chooseFaction(now, value))}
      >
        <b>{value}</b>
        <small>{help}</small>
      </button>
    ))}
  </div>
)
