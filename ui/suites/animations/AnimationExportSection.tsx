import { useState } from 'react'
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import type { ExportSectionProps } from '#ui/tools/editor/editorSuite.ts'
import { ExportAnimationDialog } from './ExportAnimationDialog.tsx'

/**
 * The export section of the animation form. It shows whether the animation can be exported; a dialog asks for the
 * format.
 */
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
