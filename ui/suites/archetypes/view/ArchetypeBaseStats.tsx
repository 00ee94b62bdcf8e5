/*
 * Shows a few stats of a class as tiles, each marked if the user has overridden it. The base class
 * is looked up first, as the inherited values come from its tables; without it a notice takes the
 * place of the tiles. The hit points come from a curve and the other stats from single values, and
 * both arrive with a flag that the tile turns into a pill.
 */
import { OwnDefinitionsLink } from '#ui/kit/OwnDefinitionsLink.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { baseOf } from '../builder/chooseBase.ts'
import { nameOfBase } from '../stats/nameOfBase.ts'
import { formatAttribValue, getArchetypeBaseAttrib, hitPointsOf } from './baseStats.ts'
import '../archetypes.css'

/**
 * Pairs of a label and the attribute's key in AttribBase. Hit points are not among them, since
 * they are read from a curve in AttribMaxTable.
 */
const TILES = [
  ['To Hit', 'ToHit'],
  ['Regeneration', 'Regeneration'],
  ['Recovery', 'Recovery'],
  ['Threat Level', 'ThreatLevel'],
] as const

/** The stats of the class that players notice first. */
export function ArchetypeBaseStats({ archetype }: { archetype: ArchetypeRecord }) {
  const { baseArchetypeId, statOverrides } = archetype
  const base = baseOf(archetype)
  if (!base)
    return (
      <p className="text-muted">
        Base attribute data is unavailable{baseArchetypeId && ` for "${baseArchetypeId}"`}. <OwnDefinitionsLink /> to
        see it here.
      </p>
    )

  // An own curve with at least one value replaces the inherited one as a whole; an empty one
  // counts as no override.
  const { curve, overridden } = hitPointsOf(base, statOverrides)
  // An empty curve has neither a first nor a last value, which gives "— / —".
  const ends = [curve[0], curve.at(-1)].map(formatAttribValue).join(' / ')
  return (
    <div className="grid gap-3">
      <p className="text-muted">
        Inherited from {nameOfBase(base)} (values shown at level 1 / level 50).
        {statOverrides && ' Stat overrides are applied where marked.'}
      </p>
      <dl className="tm-stat-tiles">
        <Tile label="Hit Points (Level 1 / 50)" value={ends} isOverridden={overridden} />
        {TILES.map(([label, attribute]) => {
          const stat = getArchetypeBaseAttrib(base, attribute, statOverrides)
          return <Tile key={label} label={label} value={formatAttribValue(stat.value)} isOverridden={stat.overridden} />
        })}
      </dl>
    </div>
  )
}

const Tile = ({ label, value, isOverridden }: { label: string; value: string; isOverridden: boolean }) => (
  <div>
    <dt>
      {label} {isOverridden && <StatusPill variant="warning">overridden</StatusPill>}
    </dt>
    <dd>{value}</dd>
  </div>
)
