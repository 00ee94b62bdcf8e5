/*
 * Shows the status of a source as a pill that looks like a success, a failure or neither. Apart
 * from "available", the stored status word itself is the text, so renaming a status changes what
 * users read.
 */
import { CircleAlert, CircleCheck } from 'lucide-react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { AssetSource } from './assetSource.ts'

const FAILED = new Set(['missing', 'invalid', 'inaccessible'])

export function AssetSourceStatusBadge({ source: { status } }: { source: AssetSource }) {
  if (status === 'available') {
    return (
      <StatusPill variant="success">
        <CircleCheck aria-hidden className="size-3.5" />
        Available
      </StatusPill>
    )
  }
  return FAILED.has(status) ? (
    <StatusPill variant="error">
      <CircleAlert aria-hidden className="size-3.5" />
      {status}
    </StatusPill>
  ) : (
    <StatusPill>{status}</StatusPill>
  )
}
