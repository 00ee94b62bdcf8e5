/*
 * Renders the powers of a set as cards, followed by its pets if it has any. The two fact tables
 * pair a label with a function that reads the value from the record, and FactList applies them to
 * each power or pet. Cards are titled with the display name, or with the internal name if that is
 * empty. They are keyed by position, so they should stay free of state of their own.
 */
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { Pet } from '#ui/records/powersets/pet.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { descriptionOf } from '#ui/records/recordNames.ts'

/** An imported power has only the numbers that its lines name. */
const measured = (value: number | null, unit = '') => (value === null ? undefined : `${value}${unit}`)

/**
 * A missing fact is given as undefined. Numbers are tested for null and not for being falsy, so a
 * recharge of 0 gives "0s" and only null counts as missing. Texts use ||, so an empty one is
 * missing too. Effects prefers the written text and falls back to the number of attribMods: no
 * text and 3 entries give 3, no text and no entries give undefined.
 */
const POWER_FACTS: readonly FactRow<Power>[] = [
  ['Range:', ({ range }) => measured(range, 'ft')],
  ['Recharge:', ({ rechargeTime }) => measured(rechargeTime, 's')],
  ['Endurance:', ({ enduranceCost }) => measured(enduranceCost)],
  ['Accuracy:', ({ accuracy }) => measured(accuracy)],
  ['Damage:', ({ damage }) => damage || undefined],
  ['Effects:', ({ effects, attribMods }) => effects || attribMods.length || undefined],
  ['Animation:', ({ animation }) => animation || undefined],
  ['Color:', ({ color }) => color || undefined],
  ['Style:', ({ style }) => style || undefined],
]

/**
 * Hit points are passed on unchanged, so 0 stays 0, while an empty abilities text becomes
 * undefined.
 */
const PET_FACTS: readonly FactRow<Pet>[] = [
  ['Hit Points:', ({ hitPoints }) => hitPoints],
  ['Abilities:', ({ abilities }) => abilities || undefined],
]

/** Shows the powers of a set, each in a few lines, and its pets. */
export const PowerCards = ({ record: { powers, pets } }: { record: Powerset }) => (
  <>
    <h3 className="text-lg font-semibold">Powers ({powers.length})</h3>
    <ul className="tm-cards">
      {powers.map((power, index) => (
        <li key={index}>
          <h2>
            {power.displayName || power.name}
            <StatusPill>Unlock {power.unlockLevel}</StatusPill>
            {power.effectType && <StatusPill variant="info">{power.effectType}</StatusPill>}
          </h2>
          <p>{descriptionOf(power)}</p>
          <FactList rows={POWER_FACTS} record={power} />
        </li>
      ))}
    </ul>
    {pets.length > 0 && (
      <>
        <h3 className="text-lg font-semibold">Pets ({pets.length})</h3>
        <ul className="tm-cards">
          {pets.map((pet, index) => (
            <li key={index}>
              <h2>
                {pet.displayName || pet.name}
                <StatusPill>Tier {pet.tier}</StatusPill>
                <StatusPill variant="info">{pet.damageType}</StatusPill>
              </h2>
              <FactList rows={PET_FACTS} record={pet} />
            </li>
          ))}
        </ul>
      </>
    )}
  </>
)
