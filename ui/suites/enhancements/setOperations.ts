import type { ChangeRecord } from '#ui/kit/form/fieldRows.ts'
import { addEnhancement } from '#ui/records/enhancements/addEnhancement.ts'
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import {
  changeEnhancement,
  changeStrings,
  removeEnhancementAt,
  returnEnhancement,
} from '#ui/records/enhancements/editEnhancementSet.ts'
import { setStringFieldInput, setStringFieldMode } from '#ui/records/enhancements/editStringField.ts'
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import type { EnhancementSetContent } from '#ui/records/enhancements/enhancementSet.ts'
import { renameBoostSet, renameEnhancement } from '#ui/records/enhancements/renameEnhancementSet.ts'
import type { StringFieldName, StringMode } from '#ui/records/enhancements/stringField.ts'

/** The edited set, and its last name that was not empty. The names of its enhancements are derived from that one. */
export interface EditedSet {
  content: EnhancementSetContent
  settledName: string
}

type Change = (content: EnhancementSetContent, reservedIds: Set<string>) => EnhancementSetContent

/**
 * All changes that the user can make to a set. Each change first collects the message keys that are taken at that
 * moment.
 */
export function setOperations(
  update: (change: (now: EditedSet) => EditedSet) => void,
  reservedIdsFor: (content: EnhancementSetContent) => Set<string>,
) {
  const edit = (change: Change) =>
    update(now => ({ ...now, content: change(now.content, reservedIdsFor(now.content)) }))
  const changeBoostSet: ChangeRecord<BoostSetDraft> = change =>
    edit(content => ({ ...content, boostSet: change(content.boostSet) }))

  return {
    changeBoostSet,
    /** Returns the change function for the form of one enhancement. */
    changerOf:
      (index: number): ChangeRecord<EnhancementDraft> =>
      change =>
        edit(content => changeEnhancement(content, index, change)),
    renameSet: (name: string) =>
      update(({ content, settledName }) => ({
        content: renameBoostSet(content, settledName, name, reservedIdsFor(content)),
        settledName: name || settledName,
      })),
    renameEnhancement: (index: number, name: string) =>
      edit((content, reservedIds) => renameEnhancement(content, index, name, reservedIds)),
    addEnhancement: () => edit(addEnhancement),
    removeEnhancementAt: (index: number) => edit(content => removeEnhancementAt(content, index)),
    /** Undoes the removal of an enhancement, given the set as it was before. */
    returnEnhancement: (before: EnhancementSetContent, index: number) =>
      edit(content => returnEnhancement(content, before, index)),
    typeText: (index: number, field: StringFieldName, text: string) =>
      edit((content, reservedIds) =>
        changeStrings(content, index, reservedIds, (entity, scope) => setStringFieldInput(entity, field, text, scope)),
      ),
    pickMode: (index: number, field: StringFieldName, mode: StringMode) =>
      edit((content, reservedIds) =>
        changeStrings(content, index, reservedIds, (entity, scope) => setStringFieldMode(entity, field, mode, scope)),
      ),
  }
}

export type SetOperations = ReturnType<typeof setOperations>
