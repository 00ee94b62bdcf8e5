import { useQuery } from '@tanstack/react-query'
import { launcherApi } from '../folders/launcherApi.ts'

/** The path of the merge tool that comes with the program; empty until it is known, and when there is none. */
export function useDefaultMergeToolPath(): string {
  const { data = '' } = useQuery({
    queryKey: ['defaultMergeToolPath'],
    queryFn: async () => {
      const answer = await launcherApi()?.getDefaultMergeToolPath()
      return answer?.ok ? answer.path : ''
    },
  })
  return data
}
