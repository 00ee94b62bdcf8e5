/*
 * Holds the state behind staging files from one picked folder into another. Picking both folders
 * allows a preview, the preview gives the plan, and the plan without the files that the user left
 * out is what gets staged. Two mutations keep the results: one for the preview, one for the
 * staging run. A new pick clears both and a new preview clears the last run, so old outcomes don't
 * stand beside a new plan.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { canPickFolder, ensureReadWritePermission, pickFolder } from '#ui/export/write/folderPicker.ts'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import {
  compareFolderTrees,
  findConflicts,
  type StagingAction,
  type StagingMode,
  type StagingOutcome,
  stageSelectedFiles,
} from './stagingPlan.ts'

type Side = 'source' | 'destination'

interface StagingOrder {
  files: readonly StagingAction[]
  source: FileSystemDirectoryHandle
  destination: FileSystemDirectoryHandle
  mode: StagingMode
}

const NAMES = { source: 'Source', destination: 'Destination' }
/**
 * The source is picked for reading only. A move also removes files there, so `stage` asks for
 * write permission when it is needed.
 */
const ACCESS = { source: 'read', destination: 'readwrite' } as const

/** Stages the files. Returns null when the user cancels. */
async function stage(order: StagingOrder): Promise<readonly StagingOutcome[] | null> {
  const { files, source, destination, mode } = order
  // The browser asks only shortly after a click, so this comes before anything that takes time.
  if (mode === 'move' && !(await ensureReadWritePermission(source)))
    throw new Error('Moving needs your permission to remove files from the source folder.')
  // The destination may have more files than when the preview was made, for example after an earlier run.
  const conflicts = (await findConflicts(files, destination)).filter(({ conflict }) => conflict)
  const question = {
    title: 'Overwrite files?',
    description: `${conflicts.length} selected file(s) already exist in the destination. ${mode === 'move' ? 'Moving' : 'Copying'} will overwrite them. Continue?`,
    confirmLabel: 'Overwrite',
  }
  // Without conflicts there is no question. A refusal returns null before any file is written.
  if (conflicts.length > 0 && !(await askUser(question))) return null
  return stageSelectedFiles(files, destination, mode)
}

function tellOutcomes(outcomes: readonly StagingOutcome[], mode: StagingMode) {
  // A file that fails arrives here as an outcome, not as a thrown error. With 5 files and 2
  // failures, the warning says 2.
  const failed = outcomes.filter(({ status }) => status === 'error').length
  if (failed > 0) toast.warning(`${failed} file(s) failed. Review the results below.`)
  else toast.success(`${outcomes.length} file(s) ${mode === 'move' ? 'moved' : 'copied'}.`)
}

/** The state of staging: the two picked folders, the files to copy or move from one to the other, and the result. */
export function useStaging() {
  const [picked, setPicked] = useState<Partial<Record<Side, FileSystemDirectoryHandle>>>({})
  const [mode, setMode] = useState<StagingMode>('copy')
  // Holds the paths that are switched off, not those that are on, so a fresh preview starts with
  // every file selected.
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set())
  const staging = useMutation({
    mutationFn: stage,
    // Null means that the user cancelled, which needs no message. The mode comes from the order,
    // because the user may have switched it during the run.
    onSuccess: (outcomes, order) => outcomes && tellOutcomes(outcomes, order.mode),
    onError: error => toast.error(`Staging failed: ${error.message || 'unknown error'}`),
  })
  const preview = useMutation({
    mutationFn: ({ source, destination }: Record<Side, FileSystemDirectoryHandle>) =>
      compareFolderTrees(source, destination),
    // Runs before the comparison starts, so the previous outcomes and left-out paths are gone
    // while the new plan is being built.
    onMutate: () => {
      staging.reset()
      setLeftOut(new Set())
    },
    onError: error => toast.error(`Failed to build preview: ${error.message || 'unknown error'}`),
  })
  const { source, destination } = picked
  // Empty until a preview has succeeded, which is why staging can't start without one.
  const files = preview.data?.filter(({ relativePath }) => !leftOut.has(relativePath)) ?? []

  async function pick(side: Side) {
    if (!canPickFolder()) {
      toast.error('Directory picker is unavailable. Use desktop mode or paste paths manually.')
      return
    }
    try {
      const folder = await pickFolder(ACCESS[side])
      // No folder came back, so the earlier pick, its preview and its outcomes stay as they are.
      if (!folder) return
      setPicked(current => ({ ...current, [side]: folder }))
      // The plan holds file handles from the earlier source and conflicts from the earlier
      // destination, so it can't serve the new pair.
      preview.reset()
      staging.reset()
      toast.success(`${NAMES[side]} folder selected.`)
    } catch {
      toast.error(`Could not select ${side} folder.`)
    }
  }

  return {
    picked,
    pick,
    mode,
    setMode,
    plan: preview.data,
    selectedFiles: files,
    isPreviewing: preview.isPending,
    previewFiles: () => source && destination && preview.mutate({ source, destination }),

    toggleFile: (path: string) => {
      // React compares state by reference, so the change goes into a copy. `delete` returns false
      // if the path was not in the set, and then it is added: the first toggle leaves a file out,
      // the second brings it back.
      const changed = new Set(leftOut)
      if (!changed.delete(path)) changed.add(path)
      setLeftOut(changed)
    },

    outcomes: staging.data ?? [],
    isStaging: staging.isPending,
    stageFiles: () => {
      if (!source || !destination) return
      if (files.length === 0) toast.error('No files selected for staging.')
      else staging.mutate({ files, source, destination, mode })
    },
  }
}
