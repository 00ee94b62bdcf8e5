import { useEffect } from 'react'
import { askUser } from './askUser.ts'
import { useUnsavedWarning } from './unsavedWarning.ts'

const losingEditors = new Set<symbol>()

/** For editors without drafts: while there are unsaved changes, everything that would lose them asks first. */
export function useLossWarning(hasUnsavedTyping: boolean) {
  useUnsavedWarning(hasUnsavedTyping)
  useEffect(() => {
    if (!hasUnsavedTyping) return
    const editor = Symbol('editor')
    losingEditors.add(editor)
    return () => void losingEditors.delete(editor)
  }, [hasUnsavedTyping])
}

export const wouldLoseTyping = (): boolean => losingEditors.size > 0

export const askToLeave = (): Promise<boolean> =>
  askUser({
    title: 'Leave without saving?',
    description: 'What you have changed here is not saved yet.',
    confirmLabel: 'Discard changes',
    cancelLabel: 'Keep editing',
  })

/** Calls `goOn` at once or, if unsaved changes would be lost, after the user agrees. */
export function leaveEditor(goOn: () => void): void {
  if (wouldLoseTyping()) void askToLeave().then(isAgreed => isAgreed && goOn())
  else goOn()
}
