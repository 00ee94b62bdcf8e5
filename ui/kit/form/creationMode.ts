import { useState } from 'react'
import { localStore } from '#ui/data/localStore.ts'

export const CREATION_MODE_STORAGE_KEY = 'coh-creation-mode'

/** Whether creation pages show everything, or only what a beginner needs. Each page keeps the mode it opened in. */
export function useCreationMode() {
  const [isExpert, setExpert] = useState(() => localStore.read(CREATION_MODE_STORAGE_KEY) === 'expert')
  const toggleMode = () => {
    localStore.tryWrite(CREATION_MODE_STORAGE_KEY, isExpert ? 'beginner' : 'expert')
    setExpert(!isExpert)
  }
  return { isExpert, toggleMode }
}
