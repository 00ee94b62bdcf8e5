/*
 * Draws one row of the stock set list: a summary with badges, the actions and, when open, a block
 * of facts with the recipe links. The row keeps no state; whether it is open or busy comes in as
 * props, and clicks go out through callbacks. The links between the set's boost paths and the
 * recipes are worked out once per render and serve both the badge and the details. Inspection
 * results can be missing, so the code that reads them copes with undefined.
 */
import { Copy, Eye, ScanSearch } from 'lucide-react'
import type { RecipeIndex } from '#ui/defs/enhancements/recipeIndex.ts'
import { Button } from '#ui/kit/Button.tsx'
import { type FactRow, FactList } from '#ui/kit/FactList.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import type { BoostSetIndexEntry } from '#ui/reference/enhancements/referenceSets.ts'
import { type Badge, Badges, EMERALD, INDIGO, VIOLET } from '../Badges.tsx'
import type { InspectedSet } from './filterSets.ts'

interface ReferenceSetEntryProps {
  entry: BoostSetIndexEntry
  /** Missing until all sets have been read. */
  inspected: InspectedSet | undefined
  recipeIndex: RecipeIndex
  isOpen: boolean
  isCloning: boolean
  onToggle: () => void
  onInspect: () => void
  onClone: () => void
}

/**
 * Pairs a boost path with the number of recipes found for it. Paths without recipes never become
 * such a pair.
 */
type LinkedPath = readonly [path: string, recipes: number]

const linkedPaths = ({ boostSet }: BoostSetIndexEntry, { byReward }: RecipeIndex): LinkedPath[] =>
  boostSet.BoostLists.flatMap(({ Boosts }) => Boosts).flatMap(path => {
    // The pair is wrapped in an array because `flatMap` removes one level: without the wrapper,
    // path and count would end up as separate items. An empty array drops the path. Two paths of
    // which only the first has recipes, 3 of them, give a single pair with the count 3.
    const recipes = byReward.get(path)
    return recipes ? [[path, recipes.length] as const] : []
  })

/**
 * Entries whose condition fails stay in the list as false or undefined, so the order of the badges
 * is fixed. Those that read `inspected` appear only after the inspection. The unknown field count
 * is compared with 0 so that the result is false rather than the number 0, which the return type
 * doesn't allow.
 */
const badgesOf = (
  { category, isSupported, specialization }: BoostSetIndexEntry,
  inspected: InspectedSet | undefined,
  isLinked: boolean,
): (Badge | false | undefined)[] => [
  { text: category, variant: 'info' },
  { text: isSupported ? 'supported' : 'unsupported', variant: isSupported ? 'success' : 'default' },
  specialization.isArchetypeSet && { text: `AT ${specialization.archetypeFamily}`, hue: INDIGO },
  inspected?.isHami && { text: 'Hami-O', hue: EMERALD },
  isLinked && { text: 'recipe-linked', hue: VIOLET },
  inspected?.report.hasAdvanced && { text: 'advanced' },
  inspected && inspected.report.counts.withUnknownFields > 0 && { text: 'unknown fields' },
  inspected?.report.hasBlocking && { text: 'schema blocking', variant: 'error' },
]

/** One of the game's sets, and what a copy of it would contain. */
export function ReferenceSetEntry(props: ReferenceSetEntryProps) {
  const { entry, inspected, recipeIndex, isOpen, isCloning, onToggle, onInspect, onClone } = props
  const { boostSet } = entry
  const linked = linkedPaths(entry, recipeIndex)
  // Through `content-visibility`, the browser skips layout and painting of rows outside the
  // viewport. The height of 6rem stands in for a row until its real height has been remembered,
  // which keeps the scrollbar roughly steady in a long list.
  return (
    <li className="rounded-lg border border-line p-3 [contain-intrinsic-height:auto_6rem] [content-visibility:auto]">
      <div className="tm-row items-start">
        <div className="grid min-w-0 flex-1 basis-72 gap-1.5">
          <h3 className="font-medium wrap-anywhere">{boostSet.Name}</h3>
          <div className="tm-row gap-1.5 text-sm text-muted">
            <Badges of={badgesOf(entry, inspected, linked.length > 0)} />
            <span>
              Level {boostSet.MinLevel}-{boostSet.MaxLevel}
            </span>
            <span>{boostSet.BoostLists.length} enhancement(s)</span>
          </div>
          {boostSet.ConversionGroups.length > 0 && (
            <p className="text-xs text-muted">{boostSet.ConversionGroups.join(' · ')}</p>
          )}
        </div>
        <IconButton
          label={`${isOpen ? 'Hide' : 'Show'} details of ${boostSet.Name}`}
          aria-expanded={isOpen}
          onClick={onToggle}
        >
          <Eye aria-hidden />
        </IconButton>
        <IconButton label="Open schema inspector" onClick={onInspect}>
          <ScanSearch aria-hidden />
        </IconButton>
        <Button disabled={isCloning} aria-label={`Clone ${boostSet.Name}`} onClick={onClone}>
          <Copy aria-hidden />
          Clone
        </Button>
      </div>
      {isOpen && <Details entry={entry} inspected={inspected} linked={linked} />}
    </li>
  )
}

interface DetailsProps {
  entry: BoostSetIndexEntry
  inspected: InspectedSet | undefined
  linked: readonly LinkedPath[]
}

/**
 * Blocking is tested first, so a set with both blocking and advanced parts is reported as
 * blocking.
 */
function schemaStatus(inspected: InspectedSet | undefined): string {
  if (inspected?.report.hasBlocking) return 'unsupported blocking schema detected'
  if (inspected?.report.hasAdvanced) return 'supported read-only or preserved schema detected'
  return 'supported editable schema'
}

/**
 * Each row pairs a label with a function that takes its value from the props of `Details`, so a
 * new fact needs its data in `DetailsProps`. `|| undefined` turns a bonus count of 0 into a
 * missing value. A list without families joins to an empty text and therefore falls back to "none
 * detected".
 */
const FACTS: readonly FactRow<DetailsProps>[] = [
  ['Display Name:', ({ entry }) => entry.boostSet.DisplayName],
  ['Group Name:', ({ entry }) => entry.boostSet.GroupName],
  ['Include Path:', ({ entry }) => entry.boostSet.IncludePath],
  ['Set Bonuses:', ({ entry }) => entry.boostSet.Bonuses.length || undefined],
  [
    'Recipe Linkage:',
    ({ linked }) => (linked.length > 0 ? `${linked.length} linked enhancement reward path(s)` : 'none detected'),
  ],
  ['Schema Status:', ({ inspected }) => schemaStatus(inspected)],
  ['Hami-O:', ({ inspected }) => inspected?.hamiFamilies.join(', ') || 'none detected'],
]

/**
 * Limits the paths listed in an open row; the others are only counted. With 9 linked paths, 6 are
 * listed and the last item reads "+3 more linkage entries".
 */
const SHOWN_PATHS = 6

const Details = (props: DetailsProps) => (
  <div className="mt-3 grid gap-3 rounded-lg bg-sunken p-3">
    <FactList rows={FACTS} record={props} />
    {props.linked.length > 0 && (
      <ul className="text-sm wrap-anywhere text-muted">
        {props.linked.slice(0, SHOWN_PATHS).map(([path, recipes]) => (
          <li key={path}>
            {path} ({recipes} recipe template(s))
          </li>
        ))}
        {props.linked.length > SHOWN_PATHS && <li>+{props.linked.length - SHOWN_PATHS} more linkage entries</li>}
      </ul>
    )}
  </div>
)
