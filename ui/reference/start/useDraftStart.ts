import { useState } from 'react'
import { useNavigate } from 'react-router'
import { messageOf } from '#ui/records/messageOf.ts'
import { createDraftFromReferenceExample } from '../examples/createDraftFromReferenceExample.ts'
import type { ReferenceExample } from '../examples/exampleRecord.ts'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { EXAMPLE_SUITES } from '../examples/exampleSuites.ts'

interface Start {
  /** The id of the template or example. Only its own button is busy meanwhile. */
  id: string
  suite: ExampleSuite
  make: () => Promise<{ id: string }>
  /** The message for an error that has none. */
  failure: string
}

/** Returns how a draft is made from an example of the library. */
export function exampleStart(
  example: ReferenceExample,
  failure = 'Could not create a draft from this starter example.',
): Start {
  const suite = EXAMPLE_SUITES[example.contentType]
  return { id: example.id, suite, make: () => createDraftFromReferenceExample(suite, example), failure }
}

/** Makes drafts, and opens each in its editor. */
export function useDraftStart(onStarted?: () => void) {
  const navigate = useNavigate()
  const [busyIds, setBusyIds] = useState<readonly string[]>([])
  const [error, setError] = useState('')

  const start = async ({ id, suite, make, failure }: Start) => {
    setBusyIds(ids => [...ids, id])
    setError('')
    try {
      const draft = await make()
      onStarted?.()
      void navigate(suite.navigateToEditor(draft.id))
    } catch (reason) {
      setError(messageOf(reason) || failure)
    } finally {
      setBusyIds(ids => ids.filter(busy => busy !== id))
    }
  }
  return { start, isBusy: (id: string) => busyIds.includes(id), isAnyBusy: busyIds.length > 0, error, setError }
}
