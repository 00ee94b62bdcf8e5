/*
 * Shows a dialog that runs the compile check on a record and then hands the issues to
 * CompileCheckResult. The outer component draws the frame and mounts Check once there is a record,
 * so the check does not run without one. Check starts the query, shows a spinner until the issues
 * are there, and works out whether the record has an editor to go to.
 */
import { useQuery } from '@tanstack/react-query'
import { LoaderCircle } from 'lucide-react'
import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { closeExportMessage } from '#ui/export/toastExportResult.tsx'
import { findKind } from '#ui/kit/contentKinds.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { error } from './compileCheckIssue.ts'
import { CompileCheckResult } from './CompileCheckResult.tsx'
import { runCompileCheck } from './runCompileCheck.ts'

interface CompileCheckDialogProps {
  isOpen: boolean
  onClose: () => void
  /** Called when the user starts the export after the check. */
  onProceed: () => void
  /**
   * May be missing: the dialog then has a title but no content.
   */
  entity: object | null | undefined
  entityType: string
}

/** Checks a record before its export and lists everything that is wrong with it. */
export const CompileCheckDialog = ({ isOpen, onClose, onProceed, entity, entityType }: CompileCheckDialogProps) => (
  <Dialog
    open={isOpen}
    onClose={onClose}
    size="wide"
    title={
      <>
        Compile Check <span className="text-base font-normal text-muted">— {nameOf(entity ?? {})}</span>
      </>
    }
  >
    {entity && <Check entity={entity} entityType={entityType} onClose={onClose} onProceed={onProceed} />}
  </Dialog>
)

/** Runs the check. If the check itself fails, that is reported as an error as well, which blocks the export. */
const check = (entityType: string, entity: object) =>
  runCompileCheck(entityType, entity).catch((reason: Error) => [error('Compile Check', reason.message)])

/**
 * Narrows the record to one that exists, as the dialog tests for it before it mounts Check.
 */
type CheckProps = Omit<CompileCheckDialogProps, 'isOpen'> & { entity: object }

function Check({ entity, entityType, onClose, onProceed }: CheckProps) {
  const navigate = useNavigate()
  // The empty list makes this run on mounting and not again on each render.
  useEffect(closeExportMessage, [])
  // The record is part of the key, so a changed record is checked anew. With a gcTime of 0 the
  // result is dropped once the dialog lets go of it. A rejected check comes back as an issue, so
  // no branch for errors is needed here.
  const { data: issues } = useQuery({
    queryKey: ['compileCheck', entityType, entity],
    queryFn: () => check(entityType, entity),
    gcTime: 0,
  })
  if (!issues)
    return (
      <p role="status" className="flex items-center justify-center gap-2 py-12 text-muted">
        <LoaderCircle aria-hidden className="size-5 animate-spin" />
        Running checks…
      </p>
    )

  // A kind without an edit page leaves this undefined, and the result then gets no way to open an
  // editor.
  const page = findKind(entityType)?.editPage
  const openEditor = () => {
    onClose()
    if (page) void navigate(pagePath(`${page}?id=${textOf(fieldsOf(entity).id)}`))
  }
  return (
    <CompileCheckResult issues={issues} onClose={onClose} onProceed={onProceed} onOpenEditor={page && openEditor} />
  )
}
