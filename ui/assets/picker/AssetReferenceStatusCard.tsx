/*
 * Turns an asset reference and an already computed validation result into a card with a badge, the
 * asset's details and two buttons. It validates nothing itself: the caller passes the state and
 * its message, and both buttons only call back. A reference without a path counts as no selection
 * and gets a plain placeholder without buttons.
 */
import { ExternalLink, X } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetReferenceStatus } from '../references/validateAssetReference.ts'
import { sourceTextOf } from './sourceTextOf.ts'

interface AssetReferenceStatusCardProps {
  value: AssetReference | null
  onOpenInViewer: () => void
  onClear: () => void
  resolutionState: AssetReferenceStatus
  /**
   * Shown for each state except `valid`; an empty message is replaced by a general sentence.
   */
  resolutionMessage: string
}

/**
 * The `Record` type makes a status without a badge a compile error, so the lookup below needs no
 * fallback.
 */
const BADGES: Readonly<Record<AssetReferenceStatus, readonly [label: string, tone: StatusTone]>> = {
  valid: ['Valid', 'success'],
  missing: ['Missing', 'warning'],
  source_unavailable: ['Source unavailable', 'warning'],
  partial_match: ['Possible match', 'info'],
  unknown: ['Unknown', 'default'],
}

/** The asset that a record refers to, and whether it is still there. */
export function AssetReferenceStatusCard({ value, resolutionState, ...card }: AssetReferenceStatusCardProps) {
  // Covers both null and a reference whose path is empty. After this return `value` is known to be
  // set, which the markup below relies on.
  if (!value?.relativePath) {
    return <p className="rounded-lg border border-dashed border-control p-3 text-muted">No asset selected yet.</p>
  }
  const [badge, tone] = BADGES[resolutionState]
  return (
    <div className="grid gap-1 rounded-lg border border-line bg-sunken/50 p-3 text-sm">
      <div className="tm-row">
        <b>{value.name || 'Unnamed asset'}</b>
        <StatusPill variant={tone}>{badge}</StatusPill>
      </div>
      <p className="text-muted">Type: {value.assetType.toUpperCase()}</p>
      <p className="break-all">{value.relativePath}</p>
      <p className="text-muted">Source: {sourceTextOf(value)}</p>
      <p className="text-muted">Container: {value.containerLabel || value.piggFileName || 'None'}</p>
      {resolutionState !== 'valid' && <p>{card.resolutionMessage || 'Reference validation is inconclusive.'}</p>}
      <div className="tm-row mt-1">
        <Button size="small" onClick={card.onOpenInViewer}>
          <ExternalLink />
          Open in Viewer
        </Button>
        <Button size="small" variant="quiet" onClick={card.onClear}>
          <X />
          Clear
        </Button>
      </div>
    </div>
  )
}
