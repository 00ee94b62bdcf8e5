import { announce } from './announce.ts'

export const SELECTED_ITEM_EVENT = 'tm-selected-item'

/** Says which of many records the user has turned to, by its internal name: the files beside the form show it too. */
export const announceSelectedItem = (name: string) => announce(SELECTED_ITEM_EVENT, { name })
