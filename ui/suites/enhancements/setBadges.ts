/*
 * Turns the editor's state into the list of badges for a set, with a falsy value wherever a
 * condition does not hold. The conditions read the analysed set, the validation, the export
 * preview and the editor's own flags, and change none of them. The order of the array is the order
 * of the badges.
 */
import { type Badge, EMERALD, INDIGO, VIOLET } from './Badges.tsx'
import type { EnhancementSetEditorState } from './useSetEditor.ts'

/** Returns the badges with the most important facts about a set. */
export function setBadges({
  set,
  validation,
  exportPreview,
  clone,
  isDirty,
}: EnhancementSetEditorState): (Badge | false | null | undefined)[] {
  const { boostSet, enhancements } = set
  const { ArchetypeSpecialization: archetype, HamiSpecialization: hami } = boostSet
  // Errors suppress the badge for warnings: with two errors and three warnings, only 'validation
  // errors' appears of the two.
  const hasErrors = validation.errors.length > 0
  // Each entry is a condition followed by its badge, so whoever uses the list must skip the falsy
  // ones. `exportPreview.list` is undefined when building the files failed, and the badge for
  // generated strings is then absent.
  return [
    clone && { text: 'cloned' },
    isDirty && { text: 'modified' },
    hasErrors && { text: 'validation errors', variant: 'error' },
    !hasErrors && validation.warnings.length > 0 && { text: 'warnings', variant: 'warning' },
    enhancements.some(one => one.ProcSupport.hasProcSupport) && { text: 'proc-bearing', variant: 'active' },
    enhancements.some(one => one.RecipeLinkage.hasRecipeLinkage) && { text: 'recipe-linked', hue: VIOLET },
    enhancements.some(({ RecipeLinkage: { enabled, editable } }) => enabled && !editable) && {
      text: 'unsupported linkage',
      variant: 'error',
    },
    enhancements.some(
      ({ SchemaSupport }) => SchemaSupport.hasUnknownTopLevelFields || SchemaSupport.hasUnknownProcFields,
    ) && { text: 'unknown schema fields' },
    enhancements.some(({ SchemaSupport }) => SchemaSupport.level === 'unsupported_blocking') && {
      text: 'schema blocked',
      variant: 'error',
    },
    archetype.isArchetypeSet && { text: `AT family: ${archetype.archetypeFamily}`, hue: INDIGO },
    hami.isHamiSpecialized && { text: `Hami-O: ${hami.families.join(', ') || 'detected'}`, hue: EMERALD },
    exportPreview.list?.messageEntries.some(({ status }) => status === 'generated') && {
      text: 'generated strings',
      variant: 'info',
    },
    validation.isReadyForExport && { text: 'merge-ready', variant: 'success' },
  ]
}
