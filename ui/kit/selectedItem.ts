import { announce } from './announce.ts'

export const SELECTED_ITEM_EVENT = 'tm-selected-item'

/** Announces the internal name of the list item that the user has selected. The file preview scrolls to it. */
export const announceSelectedItem = (name: string) => announce(SELECTED_ITEM_EVENT, { name })
