import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { findKind } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'

interface RecordLinkProps {
  entityType: string
  /** Without an id, the name is plain text. */
  entityId: string | undefined
  children: ReactNode
}

/** Links a record's name to its page, if its type has one. */
export function RecordLink({ entityType, entityId, children }: RecordLinkProps) {
  const page = findKind(entityType)?.viewPage
  return page && entityId ? <Link to={pagePath(`${page}?id=${entityId}`)}>{children}</Link> : <span>{children}</span>
}
