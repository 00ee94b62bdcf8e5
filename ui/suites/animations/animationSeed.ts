import { parseAnimationSource } from '#ui/defs/animations/readAnimation.ts'
import { readPfxFields } from '#ui/defs/animations/readPfxFields.ts'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import { startingFields } from '#ui/records/animations/animationStyles.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import type { ImportedText } from '#ui/records/importedText.ts'
import { type CreationStart, seedOf } from '#ui/records/referenceSeed.ts'
import { listPfxTemplates, type PfxTemplate } from '#ui/reference/animations/animationCatalog.ts'
import { getStarterExampleByEntryId } from '#ui/reference/library/starterExamples.ts'

/** The user's answers from before the form opened. Only the display name is required. */
export interface AnimationRequest {
  displayName: string
  referenceEntryId?: string
  attackStyle?: string
  mode?: CreationStart
}

interface Start extends Pick<PfxTemplate, 'id' | 'fields'> {
  importedText?: ImportedText
}

/** Finds what a new animation starts from. Links have the id of a template, the wizard that of a library example. */
function findStart(entryId: string): Start | undefined {
  if (!entryId) return undefined
  const template = listPfxTemplates().find(({ id, path }) => id === entryId || path === entryId)
  if (template) return template
  const example = getStarterExampleByEntryId(entryId)
  if (!example) return undefined
  const { rawContent: text, sourceFileName } = example
  const fields = readPfxFields(text)
  return { id: sourceFileName.replace(/\.pfx$/i, ''), fields, importedText: { text, reading: { fields } } }
}

/** Makes a new animation. The fields of its template replace the flags of its attack style. */
export function buildAnimationSeed({
  displayName,
  referenceEntryId = '',
  attackStyle = 'Ranged',
  mode = 'scratch',
}: AnimationRequest): AnimationRecord {
  const start = findStart(referenceEntryId)
  return {
    name: sanitizeIdentifier(displayName),
    displayName,
    description: '',
    sourceTemplateId: start?.id ?? '',
    fields: { ...startingFields(attackStyle), ...start?.fields },
    ...(start?.importedText && { importedText: start.importedText }),
    referenceEntryId,
    mode,
    extras: { referenceSeed: { ...seedOf(mode, referenceEntryId), attackStyle: attackStyle || null } },
  }
}

/**
 * Makes a stored animation ready for the form. An animation in the old format gets its fields from its source file, if
 * it has one.
 */
export const createAnimationRecord = (animation: AnimationRecord): AnimationRecord => ({
  ...animation,
  fields: {
    ...newAnimationFields(),
    ...(animation.fields ?? parseAnimationSource(animation.sourceContent ?? '')?.fields),
  },
})
