import { useIsMutating } from '@tanstack/react-query'
import { toast } from 'sonner'
import { queryCache } from '#ui/data/queryCache.ts'

const RUNNING = {
  deploy: 'A deployment is running. Wait until it has ended.',
  readiness: 'The readiness check is running. Wait until it has ended.',
  preparation: 'The workspace is being prepared. Wait until that is done.',
  rollback: 'A rollback is running. Wait until it has ended.',
}

/** The kinds of work that use the server's bin workspace as a whole. */
export type WorkspaceWork = keyof typeof RUNNING

/**
 * The mutation key of a kind of work. It tells every page that the work is running, even after the page that started it
 * was closed.
 */
export const workKey = (work: WorkspaceWork) => ['binWorkspace', work]

export const useIsDeploying = () => useIsMutating({ mutationKey: workKey('deploy') }) > 0

/** Returns whether any of these is still running, and tells the user so. A deploy needs the workspace for itself. */
export function mustWaitFor(...works: readonly WorkspaceWork[]): boolean {
  const running = works.find(work => queryCache.isMutating({ mutationKey: workKey(work) }) > 0)
  if (running) toast.warning(RUNNING[running])
  return running !== undefined
}
