/*
 * Ties the shared export panel to `exportPowerset`: the panel hands the chosen way to the
 * mutation, whose pending state comes back as `isExporting`.
 */
import { useMutation } from '@tanstack/react-query'
import type { Finding } from '#ui/records/finding.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { ExportPanel } from '../ExportPanel.tsx'
import type { ExportWay } from '../exportWays.ts'
import { exportPowerset } from './exportPowerset.ts'
import { MechanicsNotice } from './MechanicsNotice.tsx'

/** The export section in the form of a powerset, which may be stored or not. */
export function PowersetExportPanel({ powerset, faults }: { powerset: Powerset; faults?: readonly Finding[] }) {
  // `exportPowerset` shows its failures as toasts instead of throwing them, so a failed export
  // also ends as a successful mutation.
  const run = useMutation({ mutationFn: (way: ExportWay) => exportPowerset(powerset, way) })
  return (
    <ExportPanel
      kind="Powerset"
      record={powerset}
      isExporting={run.isPending}
      onExport={run.mutate}
      isSecond
      faults={faults}
      notice={<MechanicsNotice record={powerset} />}
    />
  )
}
