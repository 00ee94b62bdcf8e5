import { useMutation } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'

/** Checks the folder of an outside tool: once when the page opens with a stored folder, then whenever asked. */
export function useToolCheck<Found>(folder: string, look: (folder: string) => Promise<Found>) {
  const { mutate, reset, data, isPending } = useMutation({ mutationFn: look })
  const lookIntoStored = useEffectEvent(() => {
    if (folder) mutate(folder)
  })
  useEffect(() => lookIntoStored(), [])
  return { found: data, checking: isPending, check: () => mutate(folder), forget: reset }
}
