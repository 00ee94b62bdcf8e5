import { useState } from 'react'
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import type { ExportSectionProps } from '#ui/tools/editor/editorSuite.ts'
import { ExportAnimationDialog } from './ExportAnimationDialog.tsx'

/** Whether the animation of a form is fit to leave; how it does is asked. */
export function AnimationExportSection({ record, ownFaults }: ExportSectionProps<AnimationRecord>) {
  const [isAsking, setAsking] = useState(false)
  return (
    <>
      <ExportPanel
        kind="Animation"
        record={record}
        isExporting={false}
        onExport={() => setAsking(true)}
        isSecond
        faults={ownFaults}
      />
      <ExportAnimationDialog record={record} open={isAsking} onClose={() => setAsking(false)} />
    </>
  )
}
