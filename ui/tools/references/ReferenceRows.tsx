/*
 * Draws one list item for a reference that a record makes, and one for a record that makes a
 * reference. The first kind has three states, decided by whether the target was found and whether
 * there is a clue to what went wrong; only a clue can lead to a link for fixing it. Both kinds
 * share the same row styles and leave it to the record link whether a name can be opened.
 */
import { CircleCheck, Globe, Link2, TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import type { ReferenceCheck } from '#ui/export/references/outgoingReferences.ts'
import { classes } from '#ui/kit/classes.ts'
import { editPageOf, wordOfType } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { ReferenceUsage } from './incomingReferences.ts'
import { RecordLink } from './RecordLink.tsx'

const ROW = 'flex items-start gap-2 rounded-lg border px-3 py-2'
/**
 * Without min-w-0 a flex item doesn't get narrower than its longest word, so a long name would
 * push the pill out of the row.
 */
const NAME = 'min-w-0 flex-1 break-words'
const MARK = 'mt-1 size-4 shrink-0'

/**
 * The form where a missing reference can be fixed: that of the record with the reference if its target still exists,
 * otherwise that of the target, or an empty one to create the target again.
 */
function fixLink({ entityType, entityId, isStillHere }: ReferenceCheck, owner: ReferenceOwner) {
  // Gives a falsy value for a type without an edit page, which leaves the row without a link. With
  // the id "7" the path ends in "?id=7"; without an id it is the bare page, which opens an empty
  // form.
  const formOf = (type: string, id?: string) => {
    const page = editPageOf(type)
    return page && pagePath(id ? `${page}?id=${id}` : page)
  }
  return isStillHere ? formOf(owner.entityType, owner.entityId) : formOf(entityType, entityId)
}

/** The record that contains the reference. */
interface ReferenceOwner {
  entityType: string
  entityId: string
}

/**
 * The icon depends on found first, then on the clue, and the globe is left for names that are
 * neither found nor missed. The colors of the row follow the clue alone.
 */
export function ReferenceCheckRow({ reference, owner }: { reference: ReferenceCheck; owner: ReferenceOwner }) {
  const { label, refName, entityType, found, entityId, clue } = reference
  const fix = clue && fixLink(reference, owner)
  return (
    <li className={classes(ROW, clue ? 'border-danger/40 bg-danger/10' : 'border-line')}>
      {found ? (
        <CircleCheck aria-label="Found" className={classes(MARK, 'text-success')} />
      ) : clue ? (
        <TriangleAlert aria-label="Missing" className={classes(MARK, 'text-danger')} />
      ) : (
        <Globe
          aria-label="Not in this project: the game or your server has it"
          className={classes(MARK, 'text-muted')}
        />
      )}
      <span className={NAME}>
        <span className="text-muted">{label}:</span>{' '}
        {entityId ? (
          <RecordLink entityType={entityType} entityId={entityId}>
            {refName}
          </RecordLink>
        ) : (
          <span className={clue ? 'text-danger' : found ? '' : 'text-muted'}>{refName}</span>
        )}
        {clue && <span className="block">{clue}</span>}
      </span>
      {fix && <Link to={fix}>Fix →</Link>}
      <StatusPill className="mt-0.5">{wordOfType(entityType)}</StatusPill>
    </li>
  )
}

/**
 * The record named here is the one that contains the reference, and the field says where it does.
 */
export const ReferenceUsageRow = ({ usage }: { usage: ReferenceUsage }) => (
  <li className={classes(ROW, 'border-line')}>
    <Link2 aria-hidden className={classes(MARK, 'text-muted')} />
    <span className={NAME}>
      <RecordLink entityType={usage.entityType} entityId={usage.entityId}>
        {usage.entityName}
      </RecordLink>
    </span>
    <span className="text-muted">{usage.field}</span>
    <StatusPill className="mt-0.5">{wordOfType(usage.entityType)}</StatusPill>
  </li>
)
