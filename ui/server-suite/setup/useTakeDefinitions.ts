import { useMutation, useQuery } from '@tanstack/react-query'
import { loadTaken } from '#ui/reference/takenLists.ts'
import { mustWaitFor } from '../deploy/workspaceWork.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import { loadLauncherPaths } from '../folders/launcherPaths.ts'
import { filled } from '../folders/trustedRoots.ts'

/** Takes the definitions below a folder. An empty text removes those that were taken before. */
async function take(folder: string): Promise<void> {
  const { ouroRoot, clientRoot } = loadLauncherPaths()
  // The host only reads a folder that comes without a client: it is somebody else's.
  const server = folder === ouroRoot ? { folder, clientRoot } : { folder }
  const answer = await launcherApi()?.takeDefinitions({ ...server, trustedRoots: filled(Object.values(server)) })
  if (answer?.ok) return
  const message = answer?.result?.message
  throw new Error(typeof message === 'string' ? message : answer?.error || 'The definitions could not be read.')
}

/**
 * What was taken of the user's server, and a function to take it. The page then loads anew, since every list of it may be
 * another one. `beforeLoading` is called first, but only if the user hasn't left this page.
 */
export function useTakeDefinitions(beforeLoading: () => void) {
  const { data: taken, error: damage } = useQuery({
    queryKey: ['takenDefinitions'],
    queryFn: async () => (await loadTaken('about')) ?? null,
  })
  const { mutate, isPending, variables, error } = useMutation({
    mutationFn: take,
    onSuccess: () => void setTimeout(() => location.reload()),
  })
  return {
    taken,
    take: (folder: string) =>
      mustWaitFor('deploy', 'readiness', 'preparation', 'rollback') || mutate(folder, { onSuccess: beforeLoading }),
    /** The folder that is being read. */
    reading: isPending ? variables : undefined,
    error: error ?? damage,
  }
}
