/*
 * Lets the user search the stock sets, open one for details, send one to the schema inspector or
 * copy one. The index in `stock` supplies the rows, while the query behind `useInspectedSets` adds
 * its results later in a single step, so rows, badges and filters have to work without them. The
 * filter and the open row are state of the browser; the filter bar and the rows are drawn from it
 * and report back through callbacks. Cloning and inspecting both read the set's enhancements first
 * and then hand the result to the parent's callbacks.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import type { SchemaInspectionReport } from '#ui/defs/enhancements/inspectSchema.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { OwnDefinitionsLink } from '#ui/kit/OwnDefinitionsLink.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import { cloneBoostSetWithRenaming, type ReferenceClone } from '#ui/records/enhancements/cloneBoostSet.ts'
import { loadReferenceEnhancements } from '#ui/reference/enhancements/referenceSets.ts'
import type { StockSets } from '../useStockSets.ts'
import { NO_FILTER, passesFilter } from './filterSets.ts'
import { ReferenceSetEntry } from './ReferenceSetEntry.tsx'
import { SetFilters } from './SetFilters.tsx'
import { inspectReferenceSet, useInspectedSets } from './useInspectedSets.ts'

interface ReferenceSetBrowserProps {
  stock: StockSets
  /** The names of the user's own sets, which no copy may take. */
  ownNames: readonly string[]
  /**
   * Opens a copy of a stock set. Returns a function that brings back the unsaved work it replaced, if there was any.
   */
  onCloneSet: (clone: ReferenceClone) => (() => void) | undefined
  onInspectSet: (report: SchemaInspectionReport<BoostSetRecord>) => void
}

/** Lists the game's own sets, to inspect them or to start with a copy of one. */
export function ReferenceSetBrowser({ stock, ownNames, onCloneSet, onInspectSet }: ReferenceSetBrowserProps) {
  const { index, isListed, error, retry } = stock
  const [filter, setFilter] = useState(NO_FILTER)
  // Holds the name of the one expanded row, so opening a set closes the one before. Filtering
  // doesn't reset it: a row that is filtered out and comes back is still open.
  const [open, setOpen] = useState<string>()
  const inspected = useInspectedSets(stock)

  const clone = useMutation({
    mutationFn: async (boostSet: BoostSetRecord) => {
      const enhancements = await loadReferenceEnhancements(boostSet)
      return cloneBoostSetWithRenaming({ boostSet, enhancements }, [...stock.setNames, ...ownNames])
    },
    // The parent opens the copy before any message is built, because only its return value tells
    // whether unsaved work was replaced. If it was, the message offers an undo instead of being a
    // plain success toast.
    onSuccess: copy => {
      const comeBack = onCloneSet(copy)
      const { original, renamed } = copy.renameLog.boostSet
      const said = `Cloned "${original}" as "${renamed}" - ${copy.enhancements.length} enhancement(s) loaded with safe renaming`
      if (comeBack) offerUndo(said, comeBack)
      else toast.success(said)
      // Counts the boost paths over all lists of the copy. A set with 6 paths of which 5
      // enhancements were loaded gives a warning for 1.
      const listed = copy.boostSet.BoostLists.flatMap(({ Boosts }) => Boosts)
      const missing = listed.length - copy.enhancements.length
      if (missing > 0)
        toast.warning(`${missing} enhancement(s) could not be read. The copy lists the game's own instead.`)
    },
    onError: (_, { Name }) => toast.error(`Failed to load enhancements for ${Name}`),
  })
  // Inspects this one set on its own instead of looking it up in `inspected`, so it works before
  // the background pass has ended. The second handler covers a failed inspection only, not an
  // error thrown by `onInspectSet`.
  const inspect = (boostSet: BoostSetRecord) =>
    void inspectReferenceSet(boostSet, stock.procDiscovery).then(
      ({ report }) => onInspectSet(report),
      () => toast.error(`Failed to inspect schema for ${boostSet.Name}`),
    )

  // The error is tested before `isListed`, so a failure shows its retry button even when there is
  // no list yet.
  if (error) {
    return (
      <FailedState title="Failed to load boost sets from reference data" description={error.message} onRetry={retry} />
    )
  }
  if (!isListed) return <LoadingState label="Reading the game's sets" rows={4} />
  // While inspection results are missing, "Hami-O Only" and "Advanced schema" let nothing through;
  // the list fills once the results arrive.
  const listed = index.filter(entry => passesFilter(entry, inspected?.get(entry.boostSet.Name), filter))
  return (
    <Panel className="grid gap-4">
      <div>
        <h2 className="font-semibold">Reference Enhancement Sets</h2>
        {stock.note && (
          <p className="text-sm text-muted">
            {stock.note} <OwnDefinitionsLink />.
          </p>
        )}
      </div>
      <SetFilters filter={filter} onChange={fields => setFilter(now => ({ ...now, ...fields }))} />
      {index.length === 0 ? (
        <EmptyState
          title="No reference data loaded"
          description="Ensure `boostsets.def` is accessible in the reference-data folder."
        />
      ) : listed.length === 0 ? (
        <EmptyState title="No enhancement sets match the current search/filter selection." />
      ) : (
        <ul className="grid gap-2">
          {listed.map(entry => {
            // The name is the React key, the key into the inspection results and the mark of the
            // open row, so it has to be unique in the index. One mutation serves the whole list,
            // so a running copy disables the Clone button in every row.
            const { Name } = entry.boostSet
            return (
              <ReferenceSetEntry
                key={Name}
                entry={entry}
                inspected={inspected?.get(Name)}
                recipeIndex={stock.recipeIndex}
                isOpen={open === Name}
                isCloning={clone.isPending}
                onToggle={() => setOpen(open === Name ? undefined : Name)}
                onInspect={() => inspect(entry.boostSet)}
                onClone={() => clone.mutate(entry.boostSet)}
              />
            )
          })}
        </ul>
      )}
    </Panel>
  )
}
