/*
 * Goes through the display texts of a set and its enhancements and reports keys that are
 * malformed, incomplete or used twice. What applies to a text depends on its mode: literal,
 * generated or inherited.
 */
import type { AnalyzedSet } from '../deriveAnalyses.ts'
import { listStringFields } from '../enhancementMessages.ts'
import { applyRules, type EnhancementValidationIssue } from './validationIssue.ts'

/** Checks the message keys of the display fields: whether they are valid, and whether new ones are still free. */
export function checkStrings(
  { boostSet, enhancements }: AnalyzedSet,
  referenceIds: ReadonlySet<string>,
): EnhancementValidationIssue[] {
  // Shared by the fields of the set and of its enhancements, so a key used in both is found as
  // well.
  const seen = new Set<string>()
  const findings = listStringFields(boostSet, enhancements).flatMap(field => {
    const { mode, value, generatedId, textValue, originReferenceValue: origin } = field
    // A negative index stands for the set itself.
    const at = field.index < 0 ? `BoostSet.${field.field}` : `enhancements[${field.index}].${field.field}`
    // Has to be worked out before the key is added in the next step, or each generated key would
    // look repeated.
    const isRepeated = Boolean(generatedId) && seen.has(generatedId ?? '')
    if (generatedId) seen.add(generatedId)
    // A repeated key is reported as a duplicate and not as a collision with the reference data
    // too; its first use carries that error.
    return applyRules([
      [field.invalidFormat, 'error', at, `Invalid P-string format for "${value}"`],
      [
        mode === 'literal' && value,
        'warning',
        at,
        'Literal text is allowed but should be converted to generated P-string for production-safe exports.',
      ],
      [
        mode === 'generated' && !(value && textValue),
        'error',
        at,
        'Generated string is missing ID or source text; .ms export would be incomplete.',
      ],
      [isRepeated, 'error', at, `Duplicate generated P-string ID "${generatedId}" detected.`],
      [
        generatedId && !isRepeated && referenceIds.has(generatedId),
        'error',
        at,
        `Generated P-string ID "${generatedId}" collides with reference-data strings.`,
      ],
      [
        mode === 'inherited_reference' && origin && value && origin !== value,
        'warning',
        at,
        'Field is marked inherited but no longer matches the cloned reference value.',
      ],
    ])
  })
  // Without a category there is no hint here, since the missing field is a matter for another
  // check.
  const path = boostSet.AllowedPowerCategories
  return [
    ...findings,
    ...applyRules([
      [
        path && !path.includes('boostsets'),
        'info',
        'AllowedPowerCategories',
        'Message export path defaults to texts/english/boosts and may need adjustment for non-boostset categories.',
      ],
    ]),
  ]
}
