import { useEffect, useMemo, useRef, useState } from 'react'
import { toast } from 'sonner'
import { useDraftAutosave } from '#ui/data/useDraftAutosave.ts'
import {
  buildEnhancementSetValidation,
  NOTHING_TO_VALIDATE,
} from '#ui/defs/enhancements/checks/validateEnhancementSet.ts'
import { type AnalyzedSet, deriveEnhancementAnalyses } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { buildEnhancementExportFiles, type EnhancementExportList } from '#ui/defs/enhancements/enhancementFiles.ts'
import { checkNameLinkage } from '#ui/export/checks/nameLinkage.ts'
import { storedNames } from '#ui/export/references/projectNames.ts'
import { useUnsavedWarning } from '#ui/kit/dialogs/unsavedWarning.ts'
import { changeTogether, closeUndoOffers, useUndoOffers } from '#ui/kit/form/offerUndo.ts'
import type { ReferenceClone } from '#ui/records/enhancements/cloneBoostSet.ts'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import { nameInBoostPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { type EnhancementSetContent, toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import { collectReservedMessageIds } from '#ui/records/enhancements/messageIds.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { type EditedSet, setOperations } from './setOperations.ts'
import { emptySet } from './startSet.ts'
import type { StockSets } from './useStockSets.ts'

/** What the editor opens with. */
export interface OpenedSet {
  /** Null for a set that is not stored. */
  id: string | null
  content: EnhancementSetContent
  isChanged: boolean
}

/** The files that an export of the set writes, or why that fails. */
export type EnhancementExportPreview =
  | { list: EnhancementExportList; error?: undefined }
  | { list?: undefined; error: string }

function previewExport(set: AnalyzedSet, { recipeIndex }: StockSets): EnhancementExportPreview {
  try {
    return { list: buildEnhancementExportFiles(set, recipeIndex) }
  } catch (cause) {
    return { error: messageOf(cause) }
  }
}

/** Tells for each enhancement name which other set of the user has it. */
const ownersBeside = (id: string | null) =>
  new Map(
    storedNames()
      .ofType('EnhancementSet')
      .records.filter(other => other.id !== id)
      .flatMap(({ paths, shown }) =>
        paths.map(path => [nameInBoostPath(path).toLowerCase(), `Your set "${shown}"`] as const),
      ),
  )

const asEdited = (content: EnhancementSetContent): EditedSet => ({ content, settledName: content.boostSet.Name })

export type EnhancementSetEditorState = ReturnType<typeof useSetEditor>

/** The state of the set that the page edits, with everything that is calculated from it. */
export function useSetEditor(opened: OpenedSet, stock: StockSets, exportedIds: ReadonlySet<string>) {
  const [edited, setEdited] = useState(() => asEdited(opened.content))
  const [stored, setStored] = useState({ id: opened.id, content: opened.isChanged ? null : opened.content })
  const [clone, setClone] = useState<ReferenceClone | null>(null)
  const { content } = edited
  const isDirty = content !== stored.content

  const reservedIdsFor = useMemo(
    () => (now: EnhancementSetContent) =>
      new Set([...stock.messageIds, ...exportedIds, ...collectReservedMessageIds(now)]),
    [stock.messageIds, exportedIds],
  )
  const operations = useMemo(() => setOperations(setEdited, reservedIdsFor), [reservedIdsFor])

  const set = useMemo(() => deriveEnhancementAnalyses(content, stock), [content, stock])
  const isUntouched = !isDirty && !stored.id && !clone
  const validation = useMemo(() => {
    if (isUntouched) return NOTHING_TO_VALIDATE
    const found = buildEnhancementSetValidation(set, stock, ownersBeside(stored.id))
    const names = checkNameLinkage('EnhancementSet', content)
    return { ...found, issues: [...found.issues, ...names], warnings: [...found.warnings, ...names] }
  }, [isUntouched, content, set, stock, stored.id])
  const exportPreview = useMemo(() => previewExport(set, stock), [set, stock])

  useUnsavedWarning(isDirty)
  useUndoOffers()
  const record = useMemo(() => (isDirty ? toStoredSet(content, '') : null), [isDirty, content])
  const draft = useDraftAutosave(record, 'EnhancementSet', stored.id, content.boostSet.Name)

  /** The current state for an Undo, which runs long after this render. */
  const latest = useRef({ content, draft })
  useEffect(() => {
    latest.current = { content, draft }
  })

  const opening = (taken: EnhancementSetContent) =>
    asEdited(normalizeStringFields(taken.boostSet, taken.enhancements, reservedIdsFor(taken)))
  return {
    set,
    content,
    savedRecordId: stored.id,
    isDirty,
    clone,
    validation,
    exportPreview,
    draft,
    operations,
    /** Replaces the set with the draft of an earlier visit. What was typed before is kept as a draft of its own. */
    takeDraft: (taken: EnhancementSetContent, draftId: string) => {
      draft.leave(draftId)
      changeTogether(setEdited, () => opening(taken), 'The draft is restored.', draft.leave)
    },
    /**
     * Replaces the set with a copy of a stock set, which is stored as a set of its own. Returns a function that brings
     * back unsaved work, if there was any.
     */
    handleCloneFromReference: (taken: ReferenceClone) => {
      const copy = opening(taken)
      draft.leave()
      setEdited(copy)
      setClone(taken)
      setStored({ id: null, content: null })
      if (!isDirty) return undefined
      return () => {
        const left = latest.current
        if (left.content === copy.content) left.draft.done()
        else toast.info('What you changed in the copy is kept as a draft, which is offered where a new set begins.')
        draft.leave()
        setEdited(edited)
        setClone(clone)
        setStored(stored)
      }
    },
    markStored: (id: string, saved: EnhancementSetContent) => {
      setStored({ id, content: saved })
      draft.done()
      closeUndoOffers()
    },
    /** Call it after the stored set was deleted. The set on the screen can then be stored again. */
    markDeleted: () => setStored({ id: null, content: null }),
  }
}

export const newSet = (): OpenedSet => ({ id: null, content: emptySet(), isChanged: false })
