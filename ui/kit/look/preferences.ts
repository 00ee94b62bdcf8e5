import { localStore } from '#ui/data/localStore.ts'
import { announce } from '../announce.ts'

export const DARK_MODE_KEY = 'app-darkMode'
export const EMBERS_KEY = 'app-background-embers'
export const EMBERS_EVENT = 'tessmark-embers-change'
export const SPLASH_SOUND_KEY = 'app-splash-hammer-sound'

/** Reads a preference that is on by default: only a stored "false" turns it off. */
const isOnByDefault = (key: string) => localStore.read(key) !== 'false'

export const getDarkMode = () => isOnByDefault(DARK_MODE_KEY)
export const getEmbersEnabled = () => isOnByDefault(EMBERS_KEY)
export const getSplashSound = () => isOnByDefault(SPLASH_SOUND_KEY)

/** Tells the layout whether embers are shown. Store the choice first. */
export const announceEmbers = (enabled: boolean) => announce(EMBERS_EVENT, { enabled })
