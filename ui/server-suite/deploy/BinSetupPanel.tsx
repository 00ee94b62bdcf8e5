/*
 * Lets the user check whether the bin setup has its required patches, and shows the outcome. The
 * hook runs the check and holds its state, while the panel only starts it and draws what comes
 * back. A report passes through verdict, which picks the tone and sentence for the whole, and the
 * tone is then used again for single patches.
 */
import { ListChecks } from 'lucide-react'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { FallbackCommand } from './FallbackCommand.tsx'
import type { PatchStatusReport } from './reports.ts'
import type { ServerFolders } from './serverFolders.ts'
import { useOurodevPatchStatus } from './useOurodevPatchStatus.ts'

export function BinSetupPanel({ folders }: { folders: ServerFolders }) {
  // The fallback command and the report are tested separately below, so the panel can show either
  // one, both or neither. The button needs only ouroRoot, and stays disabled while that is empty.
  const { patchStatusRunning, patchStatusResult, patchStatusFallbackCommand, runOurodevPatchStatus } =
    useOurodevPatchStatus(folders)
  return (
    <SuitePanel
      title="Bin Setup Preflight"
      description="Confirm your Ourodev bin setup has the required baseline patches before readiness or deployment."
      actions={
        <WorkButton
          icon={ListChecks}
          working={patchStatusRunning}
          disabled={!folders.ouroRoot}
          onClick={runOurodevPatchStatus}
        >
          Check Bin Setup
        </WorkButton>
      }
    >
      <WhatThisDoes title="Why this matters">
        The binner uses Ourodev source files directly. This check confirms the known parser fixes are present so the
        automated route starts from a clean baseline.
      </WhatThisDoes>
      {patchStatusFallbackCommand && (
        <FallbackCommand
          command={patchStatusFallbackCommand}
          hint="Run this from the project root to check the same bin setup manually:"
        />
      )}
      {patchStatusResult && <PatchStatus report={patchStatusResult} />}
    </SuitePanel>
  )
}

/** The state and text for a check of the patches. An empty check reports nothing missing either, but is no success. */
function verdict({ status, ok }: PatchStatusReport): [tone: StatusTone, text: string] {
  // This has to come before the general case, which would give EMPTY the error tone.
  if (status === 'EMPTY') return ['warning', 'Not checked.']
  // The tone follows status and the text follows ok. READY with ok true gives success and
  // 'Required baseline patches are applied.', while any status other than READY, or none, gives
  // the error tone.
  return [
    status === 'READY' ? 'success' : 'error',
    ok ? 'Required baseline patches are applied.' : 'Resolve missing baseline patches before automatic deployment.',
  ]
}

const PatchStatus = ({ report }: { report: PatchStatusReport }) => {
  const { status, patches } = report
  // The tone colours the pill of the report and also that of each patch whose status isn't
  // APPLIED. In an EMPTY report such a patch therefore shows as a warning and not as an error.
  const [tone, text] = verdict(report)
  return (
    <>
      <div className="tm-row">
        <StatusPill variant={tone}>{status || 'UNKNOWN'}</StatusPill>
        <p>{text}</p>
      </div>
      {patches.length > 0 && (
        <ul className="form-grid">
          {patches.map(patch => (
            <li key={patch.id} className="grid gap-1 rounded-xl border border-line p-3">
              <p className="flex items-start justify-between gap-3">
                <code className="min-w-0 break-words">{patch.relativePath}</code>
                <StatusPill variant={patch.status === 'APPLIED' ? 'success' : tone}>{patch.status}</StatusPill>
              </p>
              <p className="text-sm text-muted">{patch.summary}</p>
            </li>
          ))}
        </ul>
      )}
    </>
  )
}
