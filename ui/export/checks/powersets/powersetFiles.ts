/*
 * Builds the files of one powerset, or one error when no path can be derived for it. The derived
 * path then decides both the category and the name that the files are built with.
 */
import { buildPowersetExports } from '#ui/defs/powersets/powersetExports.ts'
import type { Loose } from '#ui/records/loose.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import type { GeneratedFiles } from '../generatedFiles.ts'
import { makeIssue } from '../validationIssue.ts'

/** The files of a powerset, in the category that follows from its archetype and style. */
export function generatePowersetFiles(powerset: Loose<Powerset>): GeneratedFiles {
  const naming = namingOf(powerset)
  if (naming.ok) {
    const [categoryKey, name] = naming.powersetPath.split('.')
    // The derived values come after the spread, so they replace a categoryKey or name that the
    // record itself holds.
    return { files: buildPowersetExports({ ...powerset, categoryKey, name }), issues: [] }
  }
  const place = { field: 'archetypeTarget/style/name' }
  return { files: [], issues: [makeIssue('error', 'Naming & Path Rules', naming.error, place)] }
}
