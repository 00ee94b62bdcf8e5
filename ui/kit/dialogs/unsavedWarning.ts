import { useEffect } from 'react'

const unsavedEditors = new Set<symbol>()

/** The browser asks in its own words before the window closes or the page reloads. */
function askBeforeLeaving(event: BeforeUnloadEvent) {
  event.preventDefault()
}

/** While an editor has unsaved changes, closing the window or reloading the page asks first. */
export function useUnsavedWarning(hasUnsavedTyping: boolean) {
  useEffect(() => {
    if (!hasUnsavedTyping) return
    const editor = Symbol('editor')
    if (unsavedEditors.size === 0) globalThis.addEventListener('beforeunload', askBeforeLeaving)
    unsavedEditors.add(editor)
    return () => {
      unsavedEditors.delete(editor)
      if (unsavedEditors.size === 0) globalThis.removeEventListener('beforeunload', askBeforeLeaving)
    }
  }, [hasUnsavedTyping])
}
