import { useIsMutating } from '@tanstack/react-query'
import { toast } from 'sonner'
import { queryCache } from '#ui/data/queryCache.ts'

const RUNNING = {
  deploy: 'A deployment is running. Wait until it has ended.',
  readiness: 'The readiness check is running. Wait until it has ended.',
  preparation: 'The workspace is being prepared. Wait until that is done.',
  rollback: 'A rollback is running. Wait until it has ended.',
}

/** What changes or reads the server's bin workspace as a whole. */
export type WorkspaceWork = keyof typeof RUNNING

/** Work under such a key is known to every page, also when the one that started it is gone. */
export const workKey = (work: WorkspaceWork) => ['binWorkspace', work]

export const useIsDeploying = () => useIsMutating({ mutationKey: workKey('deploy') }) > 0

/** Says so when one of these is still at work: a deploy shares the workspace with nobody. */
export function mustWaitFor(...works: readonly WorkspaceWork[]): boolean {
  const running = works.find(work => queryCache.isMutating({ mutationKey: workKey(work) }) > 0)
  if (running) toast.warning(RUNNING[running])
  return running !== undefined
}
