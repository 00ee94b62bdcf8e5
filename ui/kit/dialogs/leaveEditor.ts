import { useEffect, useEffectEvent } from 'react'
import { askUser } from './askUser.ts'
import { useUnsavedWarning } from './unsavedWarning.ts'

const losingEditors = new Map<symbol, () => void>()

/**
 * While there are unsaved changes, everything that would lose them asks first. `whenDiscarded` is called if the user
 * agrees to that.
 */
export function useLossWarning(hasUnsavedTyping: boolean, whenDiscarded = () => {}) {
  useUnsavedWarning(hasUnsavedTyping)
  const discard = useEffectEvent(whenDiscarded)
  useEffect(() => {
    if (!hasUnsavedTyping) return
    const editor = Symbol('editor')
    losingEditors.set(editor, () => discard())
    return () => void losingEditors.delete(editor)
  }, [hasUnsavedTyping])
}

export const wouldLoseTyping = (): boolean => losingEditors.size > 0

export async function askToLeave(): Promise<boolean> {
  const isAgreed = await askUser({
    title: 'Leave without saving?',
    description: 'What you have changed here is not saved yet.',
    confirmLabel: 'Discard changes',
    cancelLabel: 'Keep editing',
  })
  if (isAgreed) losingEditors.forEach(discard => discard())
  return isAgreed
}

/** Calls `goOn` at once or, if unsaved changes would be lost, after the user agrees. */
export function leaveEditor(goOn: () => void): void {
  if (wouldLoseTyping()) void askToLeave().then(isAgreed => isAgreed && goOn())
  else goOn()
}
