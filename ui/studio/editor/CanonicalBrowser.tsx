/*
 * Leads from the kinds of content to a searchable list and then to one entity's editor. The step
 * on screen follows from `place` alone, which the parent owns: every move goes out through `onGo`
 * and comes back as a new prop. The stored changes are indexed by key here, and that index both
 * marks overridden entries in the list and hands the editor its existing record.
 */
import { leaveEditor } from '#ui/kit/dialogs/leaveEditor.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { type ChangeRecord, changeKeyFor, type EntityRef, indexChangesByKey } from '../changes/changeRecord.ts'
import type { ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import { CanonicalEntityEditor } from './CanonicalEntityEditor.tsx'
import { CanonicalEntityPicker } from './CanonicalEntityPicker.tsx'
import { DataTypeCard } from './DataTypeCard.tsx'
import { OVERRIDE_DATA_TYPES } from './dataTypes.ts'

/** What is open: the list of kinds (empty), one kind of content, or one power or powerset. */
export type BrowserPlace = Partial<EntityRef>

interface CanonicalBrowserProps {
  place: BrowserPlace
  onGo: (place: BrowserPlace) => void
  /** Without it, everything is read-only. */
  storage?: ProfileStorageAdapter
  changes?: readonly ChangeRecord[]
  onRecordsChanged?: () => void
}

const NO_CHANGES: readonly ChangeRecord[] = []

/** Lets the user find and change the game's own content. */
export function CanonicalBrowser(props: CanonicalBrowserProps) {
  const { place, onGo, storage, changes = NO_CHANGES, onRecordsChanged } = props
  const { entityType, canonicalRef } = place
  // The kind is checked first, so a place with a `canonicalRef` but no `entityType` still shows
  // the list of kinds.
  if (!entityType)
    return (
      <div className="grid gap-3">
        {!storage && (
          <Notice tone="info">Browsing canonical game data without a profile — everything is read-only.</Notice>
        )}
        <p className="text-muted">Pick the kind of canonical content you want to {storage ? 'override' : 'inspect'}.</p>
        <div className="grid gap-3 min-[700px]:grid-cols-2 min-[1100px]:grid-cols-3">
          {OVERRIDE_DATA_TYPES.map(entry => (
            <DataTypeCard key={entry.key} entry={entry} onPick={picked => onGo({ entityType: picked })} />
          ))}
        </div>
      </div>
    )

  // The list and the editor look records up with the same `changeKeyFor` key, so an entry marked
  // as overridden also opens with its record.
  const changesByKey = indexChangesByKey(changes)
  if (canonicalRef === undefined)
    return (
      <CanonicalEntityPicker
        key={entityType}
        entityType={entityType}
        isOverridden={path => changesByKey.has(changeKeyFor(entityType, path))}
        onSelect={path => onGo({ entityType, canonicalRef: path })}
        onBack={() => onGo({})}
      />
    )
  // The key joins kind and path, so another entity gets a newly mounted editor and no edit state
  // is carried over from the former one.
  return (
    <CanonicalEntityEditor
      key={`${entityType}:${canonicalRef}`}
      entityType={entityType}
      canonicalRef={canonicalRef}
      storage={storage}
      existingChange={changesByKey.get(changeKeyFor(entityType, canonicalRef))}
      onBack={() => leaveEditor(() => onGo({ entityType }))}
      onSaved={() => onRecordsChanged?.()}
      onReverted={() => {
        // The parent hears of the removed record before the place changes. This way back skips
        // `leaveEditor`, which the back button goes through.
        onRecordsChanged?.()
        onGo({ entityType })
      }}
    />
  )
}
