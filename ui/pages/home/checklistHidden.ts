/*
 * Remembers in local storage, as the text "true" or "false", whether the checklist is hidden.
 */
import { localStore } from '#ui/data/localStore.ts'
import { APP_PACKAGE_NAME } from '#ui/kit/appIdentity.ts'

const CHECKLIST_HIDDEN_KEY = `${APP_PACKAGE_NAME}_checklist_hidden`
const LEGACY_CHECKLIST_HIDDEN_KEY = 'legacy_checklist_hidden'

export function readChecklistHidden(): boolean {
  const stored = localStore.read(CHECKLIST_HIDDEN_KEY)
  // A stored "false" also ends the search, so the legacy key matters only until the current one
  // has a value.
  if (stored !== null) return stored === 'true'
  const legacy = localStore.read(LEGACY_CHECKLIST_HIDDEN_KEY)
  if (legacy !== null) localStore.tryWrite(CHECKLIST_HIDDEN_KEY, legacy)
  return legacy === 'true'
}

export const writeChecklistHidden = (isHidden: boolean) => localStore.tryWrite(CHECKLIST_HIDDEN_KEY, String(isHidden))
