/*
 * Renders the outcome of `compareEnhancementSets`, which runs on each render and does the actual
 * comparing. Its result has two halves: changed fields of the set itself, and enhancements that
 * were added, removed or modified. Each half gets a badge in the summary and a panel of its own,
 * which is left out when it would be empty. The stock set is passed first and is treated as the
 * earlier state, so the order of the arguments decides what counts as added or removed.
 */
import { ArrowRight, type LucideIcon, Minus, Pencil, Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import type { AnalyzedSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { findCategoryByIncludePath, getArchetypeSpecialization } from '#ui/records/enhancements/boostSetCategories.ts'
import type { ReferenceSet } from '#ui/records/enhancements/cloneBoostSet.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { Badges, INDIGO } from '../Badges.tsx'
import { ChangedValues } from './ChangedValues.tsx'
import { compareEnhancementSets, type FieldComparison, type ModifiedEnhancement } from './compareSets.ts'

interface ComparisonViewProps {
  referenceData: ReferenceSet
  currentData: AnalyzedSet
}

/** Lists how the set differs from the stock set that it was copied from. */
export function ComparisonView({ referenceData, currentData }: ComparisonViewProps) {
  const { changes, added, removed, modified } = compareEnhancementSets(referenceData, currentData)
  // Covers the enhancements only. A set with a changed field but the same enhancements reads
  // "Modified" beside BoostSet and "Unchanged" beside Enhancements.
  const isSame = added.length + removed.length + modified.length === 0
  return (
    <div className="grid gap-3">
      <Panel className="grid gap-3 sm:grid-cols-2">
        <h2 className="col-span-full font-semibold">Comparison Summary</h2>
        <div className="tm-row">
          BoostSet
          <Badges of={[changes.length > 0 ? { text: 'Modified', variant: 'active' } : { text: 'Unchanged' }]} />
        </div>
        <div className="tm-row">
          Enhancements
          <Badges
            of={[
              added.length > 0 && { text: `+${added.length}`, variant: 'success' },
              removed.length > 0 && { text: `-${removed.length}`, variant: 'error' },
              modified.length > 0 && { text: `~${modified.length}`, variant: 'info' },
              isSame && { text: 'Unchanged' },
            ]}
          />
        </div>
      </Panel>
      {changes.length > 0 && (
        <Panel className="grid gap-4">
          <h2 className="font-semibold">Enhancement Set Changes</h2>
          {changes.map(change => (
            // Fields that the editor calculates start closed, so that the user's own changes stand out.
            <details key={change.field} open={change.type !== 'complex' || change.reference !== undefined}>
              <summary className="cursor-pointer font-medium">{change.field}</summary>
              <div className="mt-2 grid gap-2">
                {change.field === 'AllowedPowerCategories' && <CategoryChange {...change} />}
                <ChangedValues {...change} />
              </div>
            </details>
          ))}
        </Panel>
      )}
      {!isSame && (
        <Panel className="grid gap-4">
          <h2 className="font-semibold">Enhancement Changes</h2>
          <Changed icon={Plus} title="Added" tone="text-success" items={added}>
            {name => name}
          </Changed>
          <Changed icon={Minus} title="Removed" tone="text-danger" items={removed}>
            {name => name}
          </Changed>
          <Changed icon={Pencil} title="Modified" tone="text-info" items={modified}>
            {enhancement => <Modified {...enhancement} />}
          </Changed>
        </Panel>
      )}
    </div>
  )
}

/**
 * Translates the two include paths into category labels, since the paths alone say little to the
 * user. A path that matches no category gets a text for the unknown case instead of a label.
 */
function CategoryChange({ reference, current }: FieldComparison) {
  const [before, now] = [textOf(reference), textOf(current)]
  // The new path is looked at first, so a move from one archetype to another shows the new family.
  // If only the old path belongs to an archetype, its family is shown. If neither does, `find`
  // gives undefined and the badge is left out.
  const specialization = [now, before].map(getArchetypeSpecialization).find(({ isArchetypeSet }) => isArchetypeSet)
  return (
    <div className="tm-row">
      <Badges of={[{ text: findCategoryByIncludePath(before)?.label ?? 'unknown reference mapping' }]} />
      <ArrowRight aria-hidden className="size-4" />
      <Badges
        of={[
          { text: findCategoryByIncludePath(now)?.label ?? 'unknown current mapping' },
          specialization && { text: `AT ${specialization.archetypeFamily ?? 'family'}`, hue: INDIGO },
        ]}
      />
    </div>
  )
}

/**
 * `children` is a function that is called once per item, so the same list can show plain names as
 * well as whole modified entries.
 */
interface ChangedProps<Item> {
  icon: LucideIcon
  title: string
  tone: string
  items: readonly Item[]
  children: (item: Item) => ReactNode
}

/**
 * An empty list gives false, which React renders as nothing, so callers needn't test for it. The
 * comma in `<Item,>` keeps the TSX parser from taking the type parameter for a tag. The index is
 * enough as a key because the rendered items hold no state.
 */
const Changed = <Item,>({ icon: Icon, title, tone, items, children }: ChangedProps<Item>) =>
  items.length > 0 && (
    <section className="grid gap-1">
      <h3 className={`flex items-center gap-1.5 font-medium ${tone}`}>
        <Icon aria-hidden className="size-4" />
        {title} ({items.length})
      </h3>
      <ul className="grid gap-1 text-sm wrap-anywhere">
        {items.map((item, index) => (
          <li key={index}>{children(item)}</li>
        ))}
      </ul>
    </section>
  )

/** Fields that the editor calculates. The user changes them only indirectly. */
const FOUND_OUT = [
  'ProcSupport',
  'RecipeLinkage',
  'SchemaSupport',
  'HamiSupport',
  'AttribMods',
  'extras.unknownTopLevelFields',
]

/**
 * Sums up a modified enhancement by its changed field names without showing their values. A change
 * to ArchetypeSupport brings up the badge for detected changes but isn't named below it, as the
 * line of names is taken from FOUND_OUT alone.
 */
function Modified({ name, changes }: ModifiedEnhancement) {
  const fields = changes.map(({ field }) => field)
  // Goes through FOUND_OUT rather than the changes, so the names keep the order of that list:
  // changes to AttribMods and then ProcSupport read "ProcSupport, AttribMods".
  const named = FOUND_OUT.filter(field => fields.includes(field))
  // The compared values are untyped, so the recipe mode is reached step by step through `fieldsOf`
  // and `textOf`. If RecipeLinkage didn't change, the chain starts from undefined and has to end
  // in an empty text, which keeps the recipe badge away.
  const linkage = fieldsOf(changes.find(({ field }) => field === 'RecipeLinkage')?.current)
  const mode = textOf(fieldsOf(linkage.mergeSupport).mode)
  return (
    <div className="grid gap-1 rounded-lg border border-line p-2">
      <b className="font-medium">{name}</b>
      <p className="text-muted">{changes.length} field(s) changed</p>
      {(named.length > 0 || fields.includes('ArchetypeSupport')) && (
        <div className="tm-row">
          <Badges
            of={[
              { text: 'proc/linkage/schema changes detected' },
              mode !== '' && { text: `recipe ${mode}`, variant: mode === 'merge_ready' ? 'success' : 'default' },
            ]}
          />
        </div>
      )}
      {named.length > 0 && <p className="text-muted">{named.join(', ')}</p>}
    </div>
  )
}
