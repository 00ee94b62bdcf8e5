import { CircleCheck, Globe, Link2, TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import { classes } from '#ui/kit/classes.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { editPageOf, wordOfType } from '#ui/kit/contentKinds.ts'
import type { ReferenceUsage } from './incomingReferences.ts'
import type { ReferenceCheck } from '#ui/export/references/outgoingReferences.ts'
import { RecordLink } from './RecordLink.tsx'

const ROW = 'flex items-start gap-2 rounded-lg border px-3 py-2'
const NAME = 'min-w-0 flex-1 break-words'
const MARK = 'mt-1 size-4 shrink-0'

export function ReferenceCheckRow({ reference }: { reference: ReferenceCheck }) {
  const { label, refName, entityType, found, entityId, clue } = reference
  const createPage = editPageOf(entityType)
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
      {clue && !entityId && createPage && <Link to={pagePath(createPage)}>Fix →</Link>}
      <StatusPill className="mt-0.5">{wordOfType(entityType)}</StatusPill>
    </li>
  )
}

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
