import { QueryClient } from '@tanstack/react-query'

/**
 * The page's one cache of stored records: a list under its plural name (`['powersets']`), one record under the
 * singular with its id (`['powerset', id]`). Whoever changes records marks the list stale.
 */
export const queryCache = new QueryClient({
  defaultOptions: {
    // Everything comes from this machine: being offline stops nothing, and what failed once fails again.
    queries: {
      networkMode: 'always',
      retry: false,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      // Records that haven't changed are the same objects already. Comparing long lists in depth would slow each save.
      structuralSharing: false,
    },
    mutations: { networkMode: 'always', retry: false },
  },
})

/** Marks a mutation that stores what a form holds. */
export const SAVING = { mutationKey: ['saving'] } as const

/**
 * Whether a form is being stored right now. Ask this in click handlers: the page shows it only after it has drawn
 * again, and a second click may come before that.
 */
export const isSaving = (): boolean => queryCache.isMutating(SAVING) > 0
