/*
 * Shows the host's verdict on a folder and, below it, whether each expected item was found. Both
 * providers' answers fit, because the caller supplies the list of evidence to look for.
 */
import { Check, X } from 'lucide-react'
import type { CityHallValidation, DirectBinValidation, EvidenceHit } from '#bridge/launcherChannels.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'

interface ValidationAnswerProps {
  validation: DirectBinValidation | CityHallValidation
  /** What the host looks for, each with its label. */
  evidence: readonly (readonly [key: string, label: string])[]
}

/** The result of the host's check of a provider's folder. */
export function ValidationAnswer({ validation, evidence }: ValidationAnswerProps) {
  const { ok, status, message, evidence: found } = validation
  // Only City Hall answers can have this field. A folder that isn't ok but can be launched gets
  // the warning colour instead of the error colour.
  const isUsable = 'launchable' in validation && validation.launchable
  return (
    <div className="grid gap-3 rounded-xl border border-line p-3">
      <div className="tm-row">
        <StatusPill variant={ok ? 'success' : isUsable ? 'warning' : 'error'}>{status}</StatusPill>
        <p className="min-w-0 flex-1">{message}</p>
      </div>
      <ul>
        {evidence.map(([key, label]) => (
          <EvidenceRow key={key} label={label} hit={found?.[key]} />
        ))}
      </ul>
    </div>
  )
}

/**
 * Without a hit the row says missing. That includes an answer with no evidence at all, as when the
 * desktop app is absent. A hit without a name says found.
 */
const EvidenceRow = ({ label, hit }: { label: string; hit: EvidenceHit | undefined }) => (
  <li className="flex items-center justify-between gap-4 border-t border-line py-1.5 last:pb-0">
    <span>{label}</span>
    <span className={`flex items-center gap-1.5 text-sm ${hit ? 'text-success' : 'text-danger'}`}>
      {hit ? <Check aria-hidden className="size-4" /> : <X aria-hidden className="size-4" />}
      {hit ? hit.found || 'found' : 'missing'}
    </span>
  </li>
)
