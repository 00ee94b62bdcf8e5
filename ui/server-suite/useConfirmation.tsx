import { type ReactNode, useState } from 'react'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'

interface Question {
  title: string
  description: string
  /** Names what will happen. */
  confirmLabel: string
}

export type Confirm = (question: Question) => Promise<boolean>

/** Asks in the middle of some work and waits for the answer. The window has to stand somewhere on the page. */
export function useConfirmation(): { confirm: Confirm; confirmation: ReactNode } {
  const [asked, setAsked] = useState<Question & { answer: (yes: boolean) => void }>()
  return {
    confirm: question => new Promise(answer => setAsked({ ...question, answer })),
    confirmation: asked && (
      <ConfirmDialog
        open
        danger
        {...asked}
        onConfirm={() => asked.answer(true)}
        onClose={() => {
          asked.answer(false)
          setAsked(undefined)
        }}
      />
    ),
  }
}
