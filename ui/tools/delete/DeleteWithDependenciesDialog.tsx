/*
 * Draws the confirmation for a deletion from its props alone; it keeps no state and reports back
 * through two callbacks. The total of all group counts chooses the wording of the title, the
 * description and the delete button, and whether the closing warning appears. Each group becomes a
 * card with a heading and a shortened list of links.
 */
import { OctagonAlert } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { wordOfType } from '#ui/kit/contentKinds.ts'
import { counted } from '#ui/kit/counted.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { RecordLink } from '../references/RecordLink.tsx'
import { type DependencyGroup, VERSION_HISTORY } from './entityDependencies.ts'

interface DeleteWithDependenciesDialogProps {
  open: boolean
  /**
   * Called here with false only, by Cancel and by the dialog's own closing.
   */
  onOpenChange: (open: boolean) => void
  entityName: string
  entityType: string
  /**
   * An empty list gives the plain wording without a warning about references.
   */
  dependencies: readonly DependencyGroup[]
  /**
   * Confirming does not close the dialog; it stays until the owner changes `open`.
   */
  onConfirmDelete: () => void
  /** Whether the record is being deleted. */
  loading: boolean
  /** Whether the record can't be imported again from its exported files. */
  isLostForGood: boolean
}

/**
 * The limit holds for each group, not for the whole dialog: a group of five shows three links and
 * "+ 2 more", and a group of exactly three has no such line.
 */
const SHOWN_ITEMS = 3

/** Asks before a record is deleted, and lists the records that refer to it. Those are not changed. */
export function DeleteWithDependenciesDialog(props: DeleteWithDependenciesDialogProps) {
  const { open, onOpenChange, entityName, entityType, dependencies, onConfirmDelete, loading, isLostForGood } = props
  // Adds up the groups, so an item listed in two groups counts twice. Saved versions count too:
  // two NPCs and three versions make 5.
  const total = dependencies.reduce((sum, { count }) => sum + count, 0)
  const close = () => onOpenChange(false)

  // The cards are keyed by position because a type need not be unique: collectDependencies makes a
  // group for each kind of reference, and two kinds can come from the same type. While loading,
  // only the delete button is disabled; Cancel still works.
  return (
    <Dialog
      open={open}
      onClose={close}
      title={
        <span className="flex items-center gap-2">
          <OctagonAlert aria-hidden className="size-5 shrink-0 text-danger" />
          {total > 0 ? 'Delete with Dependencies?' : `Delete "${entityName}"?`}
        </span>
      }
      description={
        total > 0 ? (
          <>
            <strong>{entityName}</strong> ({wordOfType(entityType)}) is referenced by <strong>{total}</strong> other{' '}
            {total === 1 ? 'entity' : 'entities'}. Deleting it may break these items.
          </>
        ) : (
          'This removes the entity from your library. Exported files you already downloaded are not affected.'
        )
      }
      actions={
        <>
          <Button onClick={close}>Cancel</Button>
          <Button variant="danger" disabled={loading} onClick={onConfirmDelete}>
            {loading ? 'Deleting...' : total > 0 ? 'Delete Anyway' : 'Delete'}
          </Button>
        </>
      }
    >
      {dependencies.map((group, index) => (
        <DependencyCard key={index} group={group} />
      ))}
      {isLostForGood && (
        <Notice tone="warning">
          A mechanic can't be imported again: Tessmark doesn't read it back from its exported files.
        </Notice>
      )}
      {total > 0 && (
        <Notice tone="warning">
          <p>
            <strong>Warning:</strong> Deleting this entity may cause errors in the listed items. Consider updating or
            removing references first.
          </p>
        </Notice>
      )}
    </Dialog>
  )
}

/**
 * The version group has a label in place of a record type, so it is handled before wordOfType is
 * asked for a word.
 */
function headingOf({ type, count }: DependencyGroup): string {
  if (type === VERSION_HISTORY) return `${counted(count, 'Version')} in its history`
  return counted(count, wordOfType(type))
}

/**
 * The heading uses the group's count and the "more" line the length of its items; groupOf keeps
 * the two equal. The text in brackets tells where the reference sits, such as 'snapshot' for a
 * version.
 */
const DependencyCard = ({ group }: { group: DependencyGroup }) => (
  <section aria-label={group.type} className="grid gap-1 rounded-lg border border-danger/40 bg-danger/10 p-3">
    <h3 className="font-medium text-danger">{headingOf(group)}</h3>
    <ul className="grid gap-1">
      {group.items.slice(0, SHOWN_ITEMS).map(({ id, name, field }) => (
        <li key={id} className="break-words">
          •{' '}
          <RecordLink entityType={group.type} entityId={id}>
            {name}
          </RecordLink>{' '}
          <span className="text-muted">({field})</span>
        </li>
      ))}
      {group.items.length > SHOWN_ITEMS && <li className="text-muted">+ {group.items.length - SHOWN_ITEMS} more</li>}
    </ul>
  </section>
)
