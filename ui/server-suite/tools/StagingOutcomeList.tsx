import { Check, X } from 'lucide-react'
import type { StagingOutcome } from './stagingPlan.ts'

/** The result of staging, file by file. */
export const StagingOutcomeList = ({ outcomes }: { outcomes: readonly StagingOutcome[] }) => (
  <section aria-label="Staging Results" className="grid gap-2">
    <h4 className="font-semibold">Staging Results</h4>
    <ul className="max-h-64 overflow-y-auto rounded-lg border border-line bg-sunken p-3 text-sm">
      {outcomes.map(({ relativePath, status, error }) => (
        <li key={relativePath} className="flex gap-2 py-0.5">
          {status === 'error' ? (
            <X aria-hidden className="mt-0.5 size-4 shrink-0 text-danger" />
          ) : (
            <Check aria-hidden className="mt-0.5 size-4 shrink-0 text-success" />
          )}
          <span className="min-w-0 flex-1 break-words">{relativePath}</span>
          <span className="text-muted" title={error}>
            {status}
            {error && `: ${error}`}
          </span>
        </li>
      ))}
    </ul>
  </section>
)
