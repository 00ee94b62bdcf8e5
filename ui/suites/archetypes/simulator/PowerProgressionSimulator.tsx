/*
 * Shows how a chosen stored archetype develops from level to level. The page holds the chosen id
 * and the level, looks the record up and hands both to the simulation below it. That part builds
 * all levels once per archetype and then reads the current one for the tiles, while the charts get
 * the whole progression. A move of the level selector goes up to the page's state and comes back
 * down as a new level for all the cards.
 */
import { useMemo, useState } from 'react'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { formatStatValue } from '../stats/statRows.ts'
import { GameplayMilestonesCard } from './GameplayMilestonesCard.tsx'
import { LevelSelector } from './LevelSelector.tsx'
import { PowerUnlocksCard } from './PowerUnlocksCard.tsx'
import { buildProgression, hitPointEnds, listUnlockedPowers, type ProgressionPoint } from './progression.ts'
import { ProgressionCharts } from './ProgressionCharts.tsx'
import '../archetypes.css'

/**
 * The hit points are taken directly from hitPointEnds, without the 500 that buildProgression
 * assumes for an undefined last level. A damage scale of 0 or none reads as 1x, which matches the
 * factor that buildProgression then uses.
 */
const SUMMARY: readonly FactRow<ArchetypeRecord>[] = [
  ['Primary', ({ primaryCategory }) => primaryCategory],
  ['Secondary', ({ secondaryCategory }) => secondaryCategory],
  ['Max HP', archetype => formatStatValue(hitPointEnds(archetype)[1]) || 'N/A'],
  ['Damage Scale', ({ damageScale }) => `${damageScale || 1}x`],
]

/** Simulates a stored archetype at any level. */
export function PowerProgressionSimulator() {
  const archetypes = useMyRecords('Archetype')
  const [chosenId, setChosenId] = useState('')
  // Kept on the page and not in the simulation, so that the level stays the same when another
  // archetype is chosen and the two can be compared.
  const [level, setLevel] = useState(1)
  // Searched again on each render instead of storing the record itself. An edited archetype
  // therefore shows its new values, and an id that is no longer in the list gives undefined, which
  // brings back the empty state.
  const chosen = archetypes.find(({ id }) => id === chosenId)
  return (
    <PageContainer className="grid gap-4">
      <BackLink to="/">Back to Home</BackLink>
      <PageHeader title="Power Progression Simulator" subtitle="See how a class of yours grows from level 1 to 50." />
      <Panel>
        <Field label="Select Archetype" className="max-w-xl">
          <Select
            value={chosenId}
            placeholder="Choose an archetype to simulate..."
            options={archetypes.map(archetype => ({
              value: archetype.id,
              label: `${nameOf(archetype)} (${archetype.primaryCategory} / ${archetype.secondaryCategory})`,
            }))}
            onChange={setChosenId}
          />
        </Field>
      </Panel>
      {chosen ? (
        <Simulation archetype={chosen} level={level} onLevel={setLevel} />
      ) : (
        <EmptyState
          title="Select an archetype to begin the simulation"
          description={archetypes.length === 0 && 'You have none yet: what you build appears here.'}
        >
          {archetypes.length === 0 && (
            <ButtonLink to={pagePath('CreateArchetype')} variant="primary">
              Create an Archetype
            </ButtonLink>
          )}
        </EmptyState>
      )}
    </PageContainer>
  )
}

interface SimulationProps {
  archetype: ArchetypeRecord
  level: number
  onLevel: (level: number) => void
}

/**
 * Pairs a tile's label with the value it reads from a progression point. The label is also the
 * React key, so it has to be unique.
 */
const FIGURES: readonly (readonly [label: string, figure: (point: ProgressionPoint) => number])[] = [
  ['HP', ({ hp }) => hp],
  ['Damage', ({ damage }) => damage],
  ['Defense', ({ defense }) => defense],
  ['Power Slots', ({ powerSlots }) => powerSlots],
]

function Simulation({ archetype, level, onLevel }: SimulationProps) {
  const powersets = useMyRecords('Powerset')
  // Depends on the archetype alone, because the result covers every level. Moving the level only
  // picks another entry, whereas the unlocked powers depend on the level and are listed again on
  // each render.
  const progression = useMemo(() => buildProgression(archetype), [archetype])
  // Levels count from 1 and the array from 0, so level 1 reads index 0 and level 50 reads index
  // 49. Without a point at that index the tiles show 0.
  const now = progression[level - 1]
  return (
    <div className="tm-simulation">
      <div className="grid content-start gap-4">
        <ProgressionCharts progression={progression} currentLevel={level} />
        <Panel className="grid gap-3">
          <h2 className="text-lg font-semibold">Level {level} Stats</h2>
          <dl className="tm-stat-tiles">
            {FIGURES.map(([label, figure]) => (
              <div key={label}>
                <dt>{label}</dt>
                <dd>{now ? figure(now) : 0}</dd>
              </div>
            ))}
          </dl>
        </Panel>
        <PowerUnlocksCard {...listUnlockedPowers(archetype, powersets, level)} />
      </div>
      <div className="grid content-start gap-4">
        <LevelSelector currentLevel={level} onLevelChange={onLevel} />
        <GameplayMilestonesCard currentLevel={level} />
        <Panel className="grid gap-3">
          <h2 className="text-lg font-semibold">Archetype Summary</h2>
          <FactList rows={SUMMARY} record={archetype} />
        </Panel>
      </div>
    </div>
  )
}
