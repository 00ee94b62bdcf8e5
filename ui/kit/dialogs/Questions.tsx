import { useEffect, useState } from 'react'
import { type AskedQuestion, QUESTION_EVENT } from './askUser.ts'
import { ConfirmDialog } from './ConfirmDialog.tsx'

const isAsked = (event: Event): event is CustomEvent<AskedQuestion> => event instanceof CustomEvent

/** Shows what `askUser` asks, one question after the other. */
export function Questions() {
  const [asked, setAsked] = useState<readonly AskedQuestion[]>([])
  useEffect(() => {
    const hear = (event: Event) => {
      if (!isAsked(event)) return
      event.preventDefault()
      setAsked(waiting => [...waiting, event.detail])
    }
    globalThis.addEventListener(QUESTION_EVENT, hear)
    return () => globalThis.removeEventListener(QUESTION_EVENT, hear)
  }, [])

  const [first] = asked
  if (!first) return null
  return (
    <ConfirmDialog
      open
      danger
      {...first.question}
      onConfirm={() => first.answer(true)}
      onCancel={() => first.answer(false)}
      onClose={() => {
        // After a yes or a no this has no effect: a promise resolves only once.
        first.answer(undefined)
        setAsked(waiting => waiting.slice(1))
      }}
    />
  )
}
