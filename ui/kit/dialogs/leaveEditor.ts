import { useEffect } from 'react'
import { askUser } from './askUser.ts'
import { useUnsavedWarning } from './unsavedWarning.ts'

const losingEditors = new Set<symbol>()

/** For an editor without drafts: while it holds typing that is not stored, whatever would drop it asks first. */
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

/** Goes on at once, or, where typing would be lost, once the user agrees. */
export function leaveEditor(goOn: () => void): void {
  if (wouldLoseTyping()) void askToLeave().then(isAgreed => isAgreed && goOn())
  else goOn()
}
