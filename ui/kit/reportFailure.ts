import type { SubmitEvent } from 'react'
import { toast } from 'sonner'
import { messageOf } from '#ui/records/messageOf.ts'

/** Wraps the work of a button: if it fails, a toast shows the prefix and the error's message. */
export const reportFailure =
  <Args extends readonly unknown[]>(prefix: string, work: (...args: Args) => void | Promise<void>) =>
  async (...args: Args) => {
    try {
      await work(...args)
    } catch (error) {
      toast.error(`${prefix}: ${messageOf(error)}`)
    }
  }

/** Makes a submit handler that runs the work instead of the browser's own submit. */
export const submitting = (work: () => Promise<void>) => (event: SubmitEvent) => {
  event.preventDefault()
  void work()
}
