import { announce } from './announce.ts'

export const LOOKED_AT_EVENT = 'tm-looked-at'

/** Says which of many records the user has turned to, by its internal name: the files beside the form show it too. */
export const announceLookedAt = (name: string) => announce(LOOKED_AT_EVENT, { name })
