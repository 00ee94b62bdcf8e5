import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'
import { findKind } from '#ui/kit/contentKinds.ts'

interface RecordLinkProps {
  entityType: string
  /** Without one there is nothing to go to. */
  entityId: string | undefined
  children: ReactNode
}

/** The name of a record, which leads to its page where its type has one. */
export function RecordLink({ entityType, entityId, children }: RecordLinkProps) {
  const page = findKind(entityType)?.viewPage
  return page && entityId ? <Link to={pagePath(`${page}?id=${entityId}`)}>{children}</Link> : <span>{children}</span>
}
