/*
 * Runs the export of a set, either as files handed to `exportCreationFiles` or as a merge
 * simulated in the worker. `start` checks that the set and the stock data are ready and begins the
 * mutation, in which `exportSet` does the work. The success handler then stores the attempt, lets
 * `tell` show a toast and reserves the generated message ids. A result whose `success` is false
 * also takes that path; only a thrown error reaches `onError`. `exportedIds` belongs to the caller
 * and is changed in place.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { buildEnhancementExportFiles, type EnhancementExportList } from '#ui/defs/enhancements/enhancementFiles.ts'
import { formatMergeSummary, type MergeReport } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import { EXPORT_MESSAGE_MS, toastExportResult } from '#ui/export/toastExportResult.tsx'
import { exportCreationFiles } from '#ui/export/write/exportWriter.ts'
import { exportedRecord } from '#ui/export/write/lastExports.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { mergeInWorker } from './merge/mergeInWorker.ts'
import type { EnhancementSetEditorState } from './useSetEditor.ts'
import type { StockSets } from './useStockSets.ts'

export type ExportMode = 'fragment' | 'merge'

export const WHAT_A_SET_NEEDS = 'complete set name, display name, category, and add at least one enhancement.'

/** How many display texts are generated for a set, inherited from the stock set, or written literally. */
type ExportStringSummary = Readonly<Record<'generated' | 'inherited' | 'literal', number>>

/** The result of an export or a simulated merge. */
export interface EnhancementExportAttempt {
  mode: ExportMode
  timestamp: Date
  success: boolean
  fileCount?: number
  report?: MergeReport
  stringSummary?: ExportStringSummary
  error?: string
}

/**
 * The generated texts are counted in the message entries, the other two kinds in the string
 * analysis. The three numbers come from two lists, so they need not add up to the length of
 * either.
 */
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
  // When this throws, the mutation fails before anything is written, and `onError` records the
  // attempt.
  const list = buildEnhancementExportFiles(set, recipeIndex)
  const common = { list, mode, fileCount: list.files.length, stringSummary: countStrings(list) }
  if (mode === 'merge') {
    // Even with `dryRun: false` nothing reaches the disk, because the worker merges into an
    // in-memory file system.
    const report = await mergeInWorker({ boostSet: set.boostSet, exported: list.files }, { dryRun: false })
    return { ...common, report, success: report.success }
  }
  const { Name } = set.boostSet
  const result = await exportCreationFiles(list.files, {
    record: exportedRecord('EnhancementSet', { id, ...set.boostSet }),
    entityLabel: 'Enhancement Set',
    contract: CONTENT_KINDS.EnhancementSet.contract,
    defaultSection: 'data/defs/boostsets',
    creationFolderName: Name,
    zipNameStem: `enhancement_${Name}`,
  })
  // `error` is added only on failure, so `LastAttempt` shows no error line after a success.
  // `written` keeps the whole result, which `tell` needs for its toast.
  return { ...common, success: result.success, written: result, ...(!result.success && { error: result.message }) }
}

type Exported = Awaited<ReturnType<typeof exportSet>>

function tell({ success, ...exported }: Exported) {
  // Only the merge branch of `exportSet` returns a `report`, so its presence tells the two results
  // apart and also narrows the type.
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
    // The writer's message becomes the description only after a success; after a failure `look`
    // stays empty.
    const look = written.success ? { description: written.message } : {}
    toastExportResult(written, ({ fileCount }) => `Exported ${fileCount} file(s) successfully`, look)
  }
}

/** Exports a set, or simulates a merge. No other set may use the exported message keys afterwards. */
export function useSetExport(editor: EnhancementSetEditorState, stock: StockSets, exportedIds: Set<string>) {
  const [lastExportResult, setLastExportResult] = useState<EnhancementExportAttempt>()
  const run = useMutation({
    mutationFn: (mode: ExportMode) => exportSet(editor, stock, mode),
    onSuccess: exported => {
      setLastExportResult({ ...exported, timestamp: new Date() })
      tell(exported)
      // The ids of an unsuccessful attempt stay free. A simulated merge that succeeds reserves its
      // ids just as a written export does.
      if (!exported.success) return
      const generated = exported.list.messageEntries.filter(({ status }) => status === 'generated')
      for (const { id } of generated) exportedIds.add(id)
    },
    onError: (error, mode) => {
      // A thrown error leaves no list behind, so this attempt has neither a file count nor a
      // string summary.
      setLastExportResult({ mode, timestamp: new Date(), success: false, error: error.message })
      toast.error(`Export error: ${error.message}`, { duration: EXPORT_MESSAGE_MS })
    },
  })

  /** Call it directly in the click handler: the browser opens a folder picker only shortly after a click. */
  const start = (mode: ExportMode) => {
    const { isReadyForExport, errors } = editor.validation
    if (isReadyForExport && stock.isReady) return run.mutate(mode)
    // Only the first error is named, as its field and message; when there is none, the general
    // text about what a set needs takes its place.
    const reason = errors[0] ? `${errors[0].field} - ${errors[0].message}` : WHAT_A_SET_NEEDS
    toast.error(`Cannot export: ${reason}`)
  }
  return {
    lastExportResult,
    isExporting: run.isPending,
    /** The set could be exported, but stock data that its checks need is still loading. */
    isWaiting: editor.validation.isReadyForExport && !stock.isReady && !stock.error,
    /** False until the game's recipes are loaded: the set would be exported without its own recipes. */
    isReady: editor.validation.isReadyForExport && stock.isReady && !run.isPending,
    start,
  }
}
