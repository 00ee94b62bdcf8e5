import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { buildEnhancementExportFiles, type EnhancementExportList } from '#ui/defs/enhancements/enhancementFiles.ts'
import { formatMergeSummary, type MergeReport } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import { toastExportResult } from '#ui/export/toastExportResult.tsx'
import { exportCreationFiles } from '#ui/export/write/exportWriter.ts'
import { exportedRecord } from '#ui/export/write/lastExports.ts'
import { mergeInWorker } from './merge/mergeInWorker.ts'
import type { EnhancementSetEditorState } from './useSetEditor.ts'
import type { StockSets } from './useStockSets.ts'

export type ExportMode = 'fragment' | 'merge'

export const WHAT_A_SET_NEEDS = 'complete set name, display name, category, and add at least one enhancement.'

/** How many display texts a set brings, shares with the stock set and holds itself. */
type ExportStringSummary = Readonly<Record<'generated' | 'inherited' | 'literal', number>>

/** How the last export or merge simulation went. */
export interface EnhancementExportAttempt {
  mode: ExportMode
  timestamp: Date
  success: boolean
  fileCount?: number
  report?: MergeReport
  stringSummary?: ExportStringSummary
  error?: string
}

const countStrings = ({ stringAnalysis, messageEntries }: EnhancementExportList): ExportStringSummary => ({
  generated: messageEntries.filter(({ status }) => status === 'generated').length,
  inherited: stringAnalysis.filter(({ mode }) => mode === 'inherited_reference').length,
  literal: stringAnalysis.filter(({ mode }) => mode === 'literal').length,
})

async function exportSet(
  { set, savedRecordId: id }: EnhancementSetEditorState,
  { recipeIndex }: StockSets,
  mode: ExportMode,
) {
  const list = buildEnhancementExportFiles(set, recipeIndex)
  const common = { list, mode, fileCount: list.files.length, stringSummary: countStrings(list) }
  if (mode === 'merge') {
    const report = await mergeInWorker({ boostSet: set.boostSet, exported: list.files }, { dryRun: false })
    return { ...common, report, success: report.success }
  }
  const { Name } = set.boostSet
  const result = await exportCreationFiles(list.files, {
    record: exportedRecord('EnhancementSet', { id, ...set.boostSet }),
    entityLabel: 'Enhancement Set',
    defaultSection: 'data/defs/boostsets',
    creationFolderName: Name,
    zipNameStem: `enhancement_${Name}`,
  })
  return { ...common, success: result.success, written: result, ...(!result.success && { error: result.message }) }
}

type Exported = Awaited<ReturnType<typeof exportSet>>

function tell({ success, ...exported }: Exported) {
  if ('report' in exported) {
    const { summary } = exported.report
    console.info(formatMergeSummary(exported.report))
    if (!success) toast.error(`Merge conflicts detected in simulation: ${summary.conflicts} conflict(s)`)
    else {
      toast.info(
        `Merge simulation: ${summary.new} new, ${summary.updated} updated, ${summary.skipped} skipped — no files were modified`,
      )
    }
  } else {
    const { written } = exported
    const look = written.success ? { description: written.message } : {}
    toastExportResult(written, ({ fileCount }) => `Exported ${fileCount} file(s) successfully`, look)
  }
}

/** Exports a set, or shows what a merge would make of it. The keys that it brings along stay taken from then on. */
export function useSetExport(editor: EnhancementSetEditorState, stock: StockSets, exportedIds: Set<string>) {
  const [lastExportResult, setLastExportResult] = useState<EnhancementExportAttempt>()
  const run = useMutation({
    mutationFn: (mode: ExportMode) => exportSet(editor, stock, mode),
    onSuccess: exported => {
      setLastExportResult({ ...exported, timestamp: new Date() })
      tell(exported)
      if (!exported.success) return
      const generated = exported.list.messageEntries.filter(({ status }) => status === 'generated')
      for (const { id } of generated) exportedIds.add(id)
    },
    onError: (error, mode) => {
      setLastExportResult({ mode, timestamp: new Date(), success: false, error: error.message })
      toast.error(`Export error: ${error.message}`)
    },
  })

  /** Start it while the click is fresh, or no folder can be picked. */
  const start = (mode: ExportMode) => {
    const { isReadyForExport, errors } = editor.validation
    if (isReadyForExport && stock.isReady) return run.mutate(mode)
    const reason = errors[0] ? `${errors[0].field} - ${errors[0].message}` : WHAT_A_SET_NEEDS
    toast.error(`Cannot export: ${reason}`)
  }
  return {
    lastExportResult,
    isExporting: run.isPending,
    /** The set is fit, but what it is judged by is still being read. */
    isWaiting: editor.validation.isReadyForExport && !stock.isReady && !stock.error,
    /** Not before the game's recipes are there: the set would leave without its own. */
    isReady: editor.validation.isReadyForExport && stock.isReady && !run.isPending,
    start,
  }
}
