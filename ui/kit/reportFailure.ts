import type { SubmitEvent } from 'react'
import { toast } from 'sonner'
import { messageOf } from '#ui/records/messageOf.ts'

/** Does something for a button; a failure is told in its own words behind the prefix. */
export const reportFailure =
  <Args extends readonly unknown[]>(prefix: string, work: (...args: Args) => void | Promise<void>) =>
  async (...args: Args) => {
    try {
      await work(...args)
    } catch (error) {
      toast.error(`${prefix}: ${messageOf(error)}`)
    }
  }

/** Hands a form's Enter and its button to the work, in place of the browser's own submit. */
export const submitting = (work: () => Promise<void>) => (event: SubmitEvent) => {
  event.preventDefault()
  void work()
}
