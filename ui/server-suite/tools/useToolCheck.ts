import { useMutation } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'

/** Looks into an outside tool's folder: by itself when the page shows a stored one, then whenever asked. */
export function useToolCheck<Found>(folder: string, look: (folder: string) => Promise<Found>) {
  const { mutate, reset, data, isPending } = useMutation({ mutationFn: look })
  const lookIntoStored = useEffectEvent(() => {
    if (folder) mutate(folder)
  })
  useEffect(() => lookIntoStored(), [])
  return { found: data, checking: isPending, check: () => mutate(folder), forget: reset }
}
