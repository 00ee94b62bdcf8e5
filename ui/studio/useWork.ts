import { useState } from 'react'
import { toast } from 'sonner'
import { messageOf } from '#ui/records/messageOf.ts'

/** Runs one piece of work at a time for several buttons, and tells which. What fails says why. */
export function useWork() {
  const [running, setRunning] = useState<string>()
  return {
    running,
    /** `failed` is said of a failure that has no words of its own. */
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
