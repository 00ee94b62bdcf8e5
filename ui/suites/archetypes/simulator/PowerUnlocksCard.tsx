/*
 * Draws two lists of powers that arrive already separated: those unlocked by their level and those
 * without one. It neither filters nor sorts, so the order on screen is the order of the props. The
 * second list becomes a single closing sentence, which is left out when there is nothing to name.
 */
import { Star } from 'lucide-react'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { nameOf } from '#ui/records/recordNames.ts'
import type { UnlockedPower } from './progression.ts'

interface PowerUnlocksCardProps {
  /**
   * Expected in order of level, as listUnlockedPowers returns it. The kind of set is part of each
   * React key, so a power name that occurs in both the primary and the secondary set still gives
   * two distinct keys.
   */
  unlocked: readonly UnlockedPower[]
  /**
   * Powers whose level is 0 or missing. They are kept apart because a row in the main list shows a
   * level.
   */
  withoutLevel: readonly UnlockedPower[]
}

/** Lists the powers that a character can have picked by now. */
export const PowerUnlocksCard = ({ unlocked, withoutLevel }: PowerUnlocksCardProps) => (
  <Panel className="grid gap-3">
    <div>
      <h2 className="text-lg font-semibold">Power Unlocks</h2>
      <p className="text-sm text-muted">Of the first linked set of each kind.</p>
    </div>
    {unlocked.length === 0 ? (
      <p className="text-muted">No powers unlocked at this level</p>
    ) : (
      <ul className="grid gap-2">
        {unlocked.map(({ power, powersetType }) => (
          <li key={`${powersetType} ${power.name}`} className="rounded-lg border border-line px-3 py-2">
            <h3 className="flex items-center gap-2 font-medium">
              <Star aria-hidden className="size-4 text-warning" />
              {nameOf(power)}
              <StatusPill className="ml-auto">Level {power.level}</StatusPill>
            </h3>
            <p className="text-sm text-muted">{power.description || 'No description'}</p>
            <p className="text-sm text-muted">
              From: {powersetType}
              {power.effectType && <span className="ml-4">Type: {power.effectType}</span>}
            </p>
          </li>
        ))}
      </ul>
    )}
    {withoutLevel.length > 0 && (
      <p className="text-sm text-muted">
        Open from the start, and so under no level of their own (unlock level 0):{' '}
        {withoutLevel.map(({ power }) => nameOf(power)).join(', ')}.
      </p>
    )}
  </Panel>
)
