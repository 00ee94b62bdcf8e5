/*
 * Shows what a picked stock class is like, beside a link to the builder. The entry flows down
 * unchanged: quickFactsOf turns its tables into four figures, HEADER_FACTS reads its header, and
 * tipsFor finds advice by its id. The link carries only the path of the create page, so the pick
 * itself does not travel with it. Missing numbers stay undefined up to the tile, which shows a
 * dash for them.
 */
import { Check } from 'lucide-react'
import type { ReactNode } from 'react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { OwnDefinitionsLink } from '#ui/kit/OwnDefinitionsLink.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import { tipsFor } from './archetypeTips.ts'
import { quickFactsOf } from './quickFacts.ts'

/**
 * A header field may be absent from a class, hence the dash. The faction is read from the entry
 * and not from its header.
 */
const HEADER_FACTS: readonly FactRow<ArchetypeCatalogEntry>[] = [
  ['Primary Category', ({ header }) => <code>{header.PrimaryCategory ?? '—'}</code>],
  ['Secondary Category', ({ header }) => <code>{header.SecondaryCategory ?? '—'}</code>],
  ['Allowed Origins', ({ header }) => header.AllowedOrigins ?? '—'],
  ['Faction', ({ faction }) => faction],
]

/**
 * The Tips component uses each text as its React key, so no two may be the same.
 */
const PRO_TIPS = [
  'Clone from the real archetype so every table stays engine-valid',
  'Compare hero and villain curves before choosing your base',
  'Save your customized archetype as a template for future builds',
  'Validate with the Power Progression Simulator before exporting',
]

/** The picked stock class: its numbers, advice, and a link to the builder. */
export const SelectedRole = ({ entry }: { entry: ArchetypeCatalogEntry }) => (
  <div className="tm-simulation">
    <div className="grid content-start gap-4">
      <ArchetypeQuickFacts entry={entry} />
      <Tips title={`Building on ${entry.displayName}`} tips={tipsFor(entry.id)} />
    </div>
    <div className="grid content-start gap-4">
      <Panel className="grid gap-3">
        <h2 className="text-lg font-semibold">Ready to Build?</h2>
        <p className="text-muted">
          Start creating an archetype based on {entry.displayName}. Its {entry.isStandIn ? '' : 'real '}class data on
          this page is your baseline — clone it and customize the header fields from there.
        </p>
        <ButtonLink to={pagePath('CreateArchetype')} variant="primary">
          Create Archetype from {entry.displayName}
        </ButtonLink>
      </Panel>
      <Tips title="Pro Tips" tips={PRO_TIPS} />
    </div>
  </div>
)

function ArchetypeQuickFacts({ entry }: { entry: ArchetypeCatalogEntry }) {
  const { displayName, isStandIn } = entry
  // Damage is given relative to the Blaster, which is therefore looked up for every class, the
  // Blaster included. If the catalog has none, both modifiers are undefined while the hit points
  // still show.
  const { firstHp, lastHp, meleeDamage, rangedDamage } = quickFactsOf(entry, getArchetypeById('PC_Blaster'))
  // Formatting must let undefined through so that the tile can show its dash: ?. does so for hit
  // points, && for the modifiers, where a template alone would print "undefined×". With numbers,
  // 1204.76 hit points read "1204.8" and a modifier of 1.5 reads "1.500×".
  return (
    <Panel className="grid gap-4">
      <h2 className="text-lg font-semibold">
        {displayName} — {isStandIn ? 'Stand-in Data' : 'Real Game Data'}
      </h2>
      <dl className="tm-stat-tiles">
        <Figure label="Max HP (Level 1)">{firstHp?.toFixed(1)}</Figure>
        <Figure label="Max HP (Level 50)">{lastHp?.toFixed(1)}</Figure>
        <Figure label="Melee Damage Modifier">{meleeDamage && `${meleeDamage.toFixed(3)}×`}</Figure>
        <Figure label="Ranged Damage Modifier">{rangedDamage && `${rangedDamage.toFixed(3)}×`}</Figure>
      </dl>
      <FactList rows={HEADER_FACTS} record={entry} />
      <p className="text-sm text-muted">
        {isStandIn ? (
          <>
            These numbers are made up. <OwnDefinitionsLink />.
          </>
        ) : (
          "Values are read from the archetype's .def reference file."
        )}{' '}
        Damage modifiers are normalized against the Blaster melee table (the game's 1.00 baseline) at level 50.
      </p>
    </Panel>
  )
}

/**
 * Only null and undefined become a dash, so any text that a caller has formatted is shown as it
 * is.
 */
const Figure = ({ label, children }: { label: string; children: ReactNode }) => (
  <div>
    <dt>{label}</dt>
    <dd>{children ?? '—'}</dd>
  </div>
)

/**
 * Serves both the advice for one class and the general list. The tip is its own key, so the texts
 * within one list must differ.
 */
const Tips = ({ title, tips }: { title: string; tips: readonly string[] }) => (
  <Panel className="grid gap-3">
    <h2 className="text-lg font-semibold">{title}</h2>
    <ul className="grid gap-2">
      {tips.map(tip => (
        <li key={tip} className="flex gap-2">
          <Check aria-hidden className="mt-0.5 size-4 shrink-0 text-success" />
          {tip}
        </li>
      ))}
    </ul>
  </Panel>
)
