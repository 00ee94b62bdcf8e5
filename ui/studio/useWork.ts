import { useState } from 'react'
import { toast } from 'sonner'
import { messageOf } from '#ui/records/messageOf.ts'

/** Runs the work of several buttons, and tells which of them is running. A failure is shown as a toast. */
export function useWork() {
  const [running, setRunning] = useState<string>()
  return {
    running,
    /** `failed` is shown if the error has no message. */
    run: async (name: string, failed: string, work: () => Promise<void>) => {
      setRunning(name)
      try {
        await work()
      } catch (error) {
        toast.error(messageOf(error) || failed)
      } finally {
        setRunning(undefined)
      }
    },
  }
}

export type Work = ReturnType<typeof useWork>
