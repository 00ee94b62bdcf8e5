/*
 * Picks one piece of advice for a validation issue. `fixGuidanceFor` lowers the issue's group and
 * message and the entity type, then walks `RULES` from the top and stops at the first fit, so the
 * order of the rules decides when several fit. The text for all other cases is used when none
 * does.
 */
import type { ValidationIssue } from '../checks/validationIssue.ts'

interface GuidanceRule {
  /** Fits every issue whose group contains this text. */
  group?: string
  /** Fits every issue whose message contains all these texts, whatever its group. */
  message?: readonly string[]
  /**
   * Must equal the whole type, unlike the two fields above, which look for parts of a text. Since
   * the input is lowered before comparing, rules have to be written in lower case to fit.
   */
  entityType?: string
  guidance: string
}

/** The first rule that fits an issue, in any letter case, tells the user what to do. */
const RULES: readonly GuidanceRule[] = [
  {
    group: 'stock names',
    guidance: "Rename what the game has under the same name. Only new powers can join one of the game's sets.",
  },
  {
    group: 'naming',
    guidance:
      'Update internal naming (archetype/style/path) so file names and internal paths follow expected conventions.',
  },
  {
    group: 'powerset linkage',
    message: ['does not define'],
    guidance:
      'Ensure every powerset Powers reference points to a Power block that exists in the generated .powers file.',
  },
  {
    group: 'category linkage',
    guidance: 'Regenerate the category file and confirm it references the exported powerset path.',
  },
  {
    group: 'archetype includes',
    message: ['classes.def'],
    guidance:
      'Update the include manifests so PC_ class definitions are registered in classes.def and V_PC_ class definitions in villain_classes.def.',
  },
  {
    group: 'string table linkage',
    message: ['pstring'],
    guidance: 'Add the missing string keys to the generated .ms file so referenced names/help text resolve at runtime.',
  },
  {
    group: 'incarnate companions',
    message: ['incarnate.def'],
    guidance:
      'Add the companion Incarnate linkage chain (.powersets/.categories/incarnate.def) required by your target server.',
  },
  {
    message: ['missing expected', '.categories'],
    guidance: 'Generate the matching .categories companion file before deployment.',
  },
  {
    message: ['missing expected', '.ms'],
    guidance: 'Generate the matching .ms string table so display text keys resolve correctly.',
  },
  {
    group: 'reference compare',
    guidance: 'Compare against the selected local reference and align missing common fields/blocks before deployment.',
  },
  {
    message: ['stand-ins', 'launcher setup'],
    guidance: 'Press that button once, then export again. Nothing in the archetype itself has to change.',
  },
  {
    entityType: 'npc',
    guidance: 'Open the NPC editor and verify required fields (DisplayName, Model, Type) before export.',
  },
]

/**
 * Never reached for the type `npc`, because the last rule fits all its issues.
 */
const OTHERWISE = 'Open the editor, correct the flagged fields/linkage, and regenerate the export bundle.'

export function fixGuidanceFor(issue: ValidationIssue, entityType: string): string {
  const group = issue.group.toLowerCase()
  const message = issue.message.toLowerCase()
  const type = entityType.toLowerCase()
  // One fitting condition is enough: a rule with a group and a message also fits on its group
  // alone. A field that a rule lacks never fits, but an empty `message` list would fit everything.
  // A message with "missing expected" and ".ms" gets the string table advice, unless an earlier
  // rule fits.
  const rule = RULES.find(
    rule =>
      (rule.group && group.includes(rule.group)) ||
      rule.message?.every(part => message.includes(part)) ||
      rule.entityType === type,
  )
  return rule?.guidance ?? OTHERWISE
}
