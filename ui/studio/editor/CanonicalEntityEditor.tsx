/*
 * Loads one stock entity and then shows its form, the list of differences and the save buttons
 * side by side. A single edit state feeds all three: the form and the resets change the model, the
 * model is compared with the stock values, and the resulting diff goes back to the form and the
 * panel. Without a storage adapter the same page is shown with read-only fields, no resets and no
 * save buttons.
 */
import { useQuery } from '@tanstack/react-query'
import { ArrowLeft } from 'lucide-react'
import { useMemo } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { OwnDefinitionsLink } from '#ui/kit/OwnDefinitionsLink.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { ChangeRecord, EntityRef } from '../changes/changeRecord.ts'
import { diffFields } from '../changes/diffFields.ts'
import type { ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import { copyField, openStock, type StockEntity } from '../stock/openStock.ts'
import { focusWhenShown } from './focusWhenShown.ts'
import { OverrideDiffPanel } from './OverrideDiffPanel.tsx'
import { OverrideForm } from './OverrideForm.tsx'
import { SaveOverride } from './SaveOverride.tsx'
import { useOverrideEdit } from './useOverrideEdit.ts'

interface CanonicalEntityEditorProps extends EntityRef {
  /** Without it, everything is read-only. */
  storage: ProfileStorageAdapter | undefined
  existingChange: ChangeRecord | undefined
  /**
   * Called directly by both back buttons. Dealing with unsaved edits is left to the caller, which
   * wraps its callback in `leaveEditor`.
   */
  onBack: () => void
  /**
   * Also called when the save found nothing to change, so it doesn't prove that a record was
   * written.
   */
  onSaved: () => void
  /**
   * Called once the deletion has finished, even if no override was stored any more.
   */
  onReverted: () => void
}

/** Edits this server's version of one of the game's powers or powersets. */
export function CanonicalEntityEditor(props: CanonicalEntityEditorProps) {
  const { entityType, canonicalRef, onBack } = props
  const { data: stock, error } = useQuery({
    queryKey: ['stockEntity', entityType, canonicalRef],
    // With an infinite `staleTime`, a cached entity counts as fresh for good, so opening it again
    // doesn't trigger another read while it is in the cache.
    queryFn: () => openStock({ entityType, canonicalRef }),
    staleTime: Infinity,
  })
  // Data is checked before the error, so an entity that has been loaded stays on screen whatever
  // the query reports later.
  if (stock) return <LoadedEditor stock={stock} {...props} />
  if (!error) return <LoadingState label={`Loading canonical ${entityType}`} rows={6} />
  return (
    <FailedState
      title="Could not load canonical data"
      description={error.message || 'Failed to load the canonical entity.'}
    >
      <Button onClick={onBack}>Back to browser</Button>
    </FailedState>
  )
}

/**
 * A component of its own because its hooks need a loaded entity, and hooks can't be called after
 * the early returns above.
 */
function LoadedEditor({ stock, ...props }: CanonicalEntityEditorProps & { stock: StockEntity }) {
  const { entityType, storage, existingChange, onBack } = props
  // This `canonicalRef` comes from the opened source and not from the props. The heading shows it,
  // and the override is saved and deleted under it.
  const { fileName, mergeTarget, canonicalRef, standInNote } = stock.source
  // Created once here and handed on to `SaveOverride`, so that the form, the resets and the save
  // all work on the same values.
  const edit = useOverrideEdit(stock, existingChange)
  const { model, isTouched, changeModel } = edit
  // The memo compares its inputs by identity. A change must therefore produce a new model; one
  // that was altered in place would keep the old diff, and with it the wrong reset buttons and
  // loss warning.
  const diff = useMemo(() => diffFields(stock.model, model), [stock.model, model])
  // Without differences there is nothing to save, unless a stored override is to be removed.
  useLossWarning(isTouched && (diff.length > 0 || existingChange !== undefined))

  // The form's own submit is cancelled, since it would make the browser load a page; saving hangs
  // on the click of the submit button instead. Resets pass a function of the present model, so
  // they build on the latest edits and not on the model of this render.
  return (
    <div ref={focusWhenShown} tabIndex={-1} className="grid gap-4 outline-none">
      <header className="grid gap-1">
        <div className="tm-row">
          <Button variant="quiet" size="small" className="-ml-2.5" onClick={onBack}>
            <ArrowLeft aria-hidden />
            Back to browser
          </Button>
          <StatusPill variant="info">{entityType}</StatusPill>
          {existingChange && <StatusPill variant="active">overridden in this profile</StatusPill>}
          {!storage && <StatusPill variant="warning">read-only</StatusPill>}
        </div>
        <h2 className="font-mono text-lg font-semibold wrap-anywhere">{canonicalRef}</h2>
        <p className="text-sm wrap-anywhere text-muted">
          canonical file: <code>{fileName}</code> · merges into <code>{mergeTarget}</code>
        </p>
      </header>
      {standInNote && (
        <Notice tone="warning">
          {standInNote} An export puts it in the place of your server's own {entityType}, all values included.{' '}
          <OwnDefinitionsLink /> first.
        </Notice>
      )}
      {!storage && (
        <Notice tone="info">
          You are browsing canonical game data. Create or open a profile to override this {entityType}.
        </Notice>
      )}
      {/* Enter in a field presses the save button. */}
      <form
        noValidate
        className="grid items-start gap-4 min-[1000px]:grid-cols-[minmax(0,2fr)_minmax(18rem,1fr)]"
        onSubmit={event => event.preventDefault()}
      >
        <OverrideForm
          entityType={entityType}
          model={model}
          canonical={stock.model}
          listing={stock.listing}
          diff={diff}
          readOnly={!storage}
          onChange={changeModel}
        />
        <aside className="grid gap-4 min-[1000px]:sticky min-[1000px]:top-4">
          <OverrideDiffPanel
            diff={diff}
            onResetField={storage && (path => changeModel(now => copyField(stock.model, now, path)))}
          />
          {storage && <SaveOverride {...props} storage={storage} stock={stock} edit={edit} />}
        </aside>
      </form>
    </div>
  )
}
