/*
 * Shows how many fields differ from the canonical values, lists each difference and can unfold the
 * same entries as patch note text. The diff comes ready-made from the parent, and the panel itself
 * remembers only whether the preview is open. A reset hands the entry's path back to the parent,
 * which changes the model and passes down a new diff, so the entry leaves the list by that route.
 */
import { ChevronDown } from 'lucide-react'
import { useId, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import type { DiffEntry } from '../changes/diffEntry.ts'
import { formatDiffChange, formatDiffLines } from '../changes/diffWords.ts'

interface OverrideDiffPanelProps {
  diff: readonly DiffEntry[]
  /** Without it, the list is read-only. */
  onResetField: ((path: string) => void) | undefined
}

/**
 * The record type demands a tone for every kind of entry, so a new kind in `DiffEntry` won't
 * compile until it gets one here.
 */
const CHANGE_KIND_STYLES: Readonly<Record<DiffEntry['kind'], StatusTone>> = {
  added: 'success',
  removed: 'error',
  changed: 'info',
}

/** Lists every value in which the edited copy differs from the game's own. */
export function OverrideDiffPanel({ diff, onResetField }: OverrideDiffPanelProps) {
  // Stays true when the last difference is reset, because only the button changes it. The preview
  // is hidden while the diff is empty and is open again with the next edit.
  const [isOpen, setOpen] = useState(false)
  // Ties the button to the preview for screen readers. The button names the id only while the
  // preview is open, since the element doesn't exist otherwise.
  const previewId = useId()
  // Paths serve as list keys, so a diff may hold each path only once. The heading takes the
  // singular for exactly one entry: "0 fields", "1 field", "2 fields".
  return (
    <Panel padding="sm" className="grid gap-3">
      <header className="flex flex-wrap items-center justify-between gap-2">
        <h3 className="tm-row font-semibold">
          <StatusPill variant={diff.length > 0 ? 'active' : 'default'}>{diff.length}</StatusPill>
          field{diff.length === 1 ? '' : 's'} changed vs canonical
        </h3>
        {diff.length > 0 && (
          <Button
            variant="quiet"
            size="small"
            className="-mr-2.5"
            aria-expanded={isOpen}
            aria-controls={isOpen ? previewId : undefined}
            onClick={() => setOpen(!isOpen)}
          >
            Patch note preview
            <ChevronDown aria-hidden className={isOpen ? 'rotate-180' : ''} />
          </Button>
        )}
      </header>
      {diff.length === 0 && (
        <p className="text-muted">
          {onResetField
            ? 'No changes yet. Edit a field on the left to start an override.'
            : 'Canonical values — nothing overridden.'}
        </p>
      )}
      {diff.length > 0 && (
        <ul aria-label="Changed fields" className="grid max-h-[420px] gap-2 overflow-y-auto">
          {diff.map(entry => (
            <li key={entry.path} className="flex items-start gap-2">
              <div className="min-w-0 flex-1">
                <p className="tm-row font-medium">
                  <StatusPill variant={CHANGE_KIND_STYLES[entry.kind]}>{entry.kind}</StatusPill>
                  {entry.label}
                </p>
                <p className="font-mono text-xs wrap-anywhere text-muted">{formatDiffChange(entry)}</p>
              </div>
              {onResetField && (
                <Button
                  variant="quiet"
                  size="small"
                  title={`Restore ${entry.label} from canonical`}
                  onClick={() => onResetField(entry.path)}
                >
                  reset
                </Button>
              )}
            </li>
          ))}
        </ul>
      )}
      {isOpen && diff.length > 0 && (
        <pre id={previewId} className="rounded-lg bg-sunken p-3 text-xs whitespace-pre-wrap wrap-anywhere">
          {formatDiffLines(diff)}
        </pre>
      )}
    </Panel>
  )
}
