/*
 * Shows one power of a chain as a list item whose header is a button, with a form for the power's
 * fields below it while it is open. The header gathers the role given by the parent, the gate, the
 * main values and a short account of the AttribMods. The card keeps no state: the parent decides
 * whether it is open and receives its edits through `onChange`.
 */
import { ChevronDown } from 'lucide-react'
import { counted } from '#ui/kit/counted.ts'
import type { ChangeRecord } from '#ui/kit/form/fieldRows.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { PowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { CHAIN_MODS, summarizeAttribMod } from './chainModFields.tsx'
import { CHAIN_POWER_FIELDS } from './chainPowerFields.ts'
import type { ChainStageRole } from './chainRoles.ts'
import { STAGE_KIND_HUES } from './stageKinds.ts'

/** The most important values of a power, shown before it is opened. Values that are 0 or missing are left out. */
const factsOf = (power: PowerRecord) =>
  (
    [
      [power.activatePeriod, value => `Pulses every ${value}s`],
      [power.rechargeTime, value => `Recharge ${value}s`],
      [power.modesRequired, value => `Requires mode ${value}`],
      [power.numAllowed, value => `Cap ${value}`],
      [power.lifeTime, value => `Stack lifetime ${value}s`],
      [power.radius, value => `Radius ${value}ft`],
    ] satisfies [number | string | null, (value: number | string) => string][]
  )
    .flatMap(([value, say]) => (value ? say(value) : []))
    .join(' · ')

/**
 * The most AttribMods summarised in a card's header. The rest are only counted.
 */
const MOST_MODS = 4

/**
 * Six mods give the count, the first four summaries and then "+2 more". Exactly four give no such
 * ending, and none gives the count alone, without the colon.
 */
function describeMods({ attribMods }: PowerRecord): string {
  const count = attribMods.length
  const summaries = attribMods.slice(0, MOST_MODS).map(summarizeAttribMod).join(' · ')
  const more = count > MOST_MODS ? ` · +${count - MOST_MODS} more` : ''
  return `${counted(count, 'AttribMod')}${count > 0 ? `: ${summaries}${more}` : ''}`
}

/**
 * `isOpen` and `onToggle` belong together: the button only reports the click, and the card changes
 * once the parent passes a new `isOpen`.
 */
interface ChainPowerCardProps {
  power: PowerRecord
  role: ChainStageRole
  isOpen: boolean
  onToggle: () => void
  onChange: ChangeRecord<PowerRecord>
}

/**
 * Joined once outside the component, so that each render and each card hands the form the same
 * array.
 */
const ROWS = [...CHAIN_POWER_FIELDS, CHAIN_MODS]

/** A power of the chain: what it does and, once opened, all its fields. */
export function ChainPowerCard({ power, role, isOpen, onToggle, onChange }: ChainPowerCardProps) {
  // Only one gate is shown. `activateRequires` appears just when `buyRequires` is empty, so a
  // power that has both shows the latter alone.
  const gate = power.buyRequires || power.activateRequires
  // An empty string when none of the values is set, which leaves out the whole line below.
  const facts = factsOf(power)
  return (
    <li className="tm-chain-power">
      <button type="button" id={`chain-${role.kind}`} aria-expanded={isOpen} onClick={onToggle}>
        <span className="tm-row">
          <ChevronDown aria-hidden className="tm-caret" />
          <b>{power.name}</b>
          <StatusPill hue={STAGE_KIND_HUES[role.kind]}>{role.label}</StatusPill>
          <StatusPill>{power.type}</StatusPill>
          <code>{power.path}</code>
        </span>
        {role.blurb && <span>{role.blurb}</span>}
        {gate && (
          <small>
            Gate: <code>{gate}</code>
          </small>
        )}
        {facts && <small>{facts}</small>}
        <small>{describeMods(power)}</small>
      </button>
      {isOpen && (
        <div>
          <RecordForm
            rows={ROWS}
            record={power}
            onChange={onChange}
            isExpert
            issues={[]}
            entityType="InherentMechanic"
          />
        </div>
      )}
    </li>
  )
}
