/*
 * Decides from a file's extension, name or text what it contains and which workflow can start from
 * it. `ends`, `named` and `holds` make the tests for an ordered list of rules, of which the first
 * that fits gives the kind. A file that fits none is `UNKNOWN`, with low confidence and no
 * workflow.
 */
import type { WorkflowType } from '#ui/reference/library/referenceIndex.ts'
import type { TreeFile } from './readTree.ts'

export interface FileKind {
  contentType: string
  /** The workflow that can start from the file. */
  workflowType: WorkflowType | ''
  /** From 0 to 1: what a file says of itself counts for more than its name. */
  confidence: number
}

type KindRule = readonly [fits: (file: TreeFile) => boolean, kind: FileKind]

const kind = (contentType: string, workflowType: FileKind['workflowType'], confidence: number): FileKind => ({
  contentType,
  workflowType,
  confidence,
})

/**
 * Extensions are compared as they are, so rules must give them in small letters and with the dot,
 * as `readTree` does.
 */
const ends =
  (...extensions: string[]) =>
  ({ extension }: TreeFile) =>
    extensions.includes(extension)

const named =
  (pattern: RegExp) =>
  ({ name }: TreeFile) =>
    pattern.test(name)

/**
 * The text is empty for extensions that `readTree` doesn't read, so these rules can't fit such
 * files.
 */
const holds =
  (pattern: RegExp) =>
  ({ text }: TreeFile) =>
    pattern.test(text)

const UNKNOWN = kind('Unknown / Unclassified', '', 0.3)

/** The first rule that fits decides. */
const KIND_RULES: readonly KindRule[] = [
  [ends('.pfx'), kind('Animation / FX / PFX', 'animation', 0.97)],
  [ends('.ms'), kind('String Table', '', 0.99)],
  [ends('.categories'), kind('Category', '', 0.99)],
  [ends('.nd', '.npc', '.villain'), kind('NPC', 'npc', 0.95)],
  [named(/^Temporary_Powers.*\.powers$/i), kind('Temporary Power', 'temporary', 0.98)],
  [named(/^Inherent.*\.powers$/i), kind('Inherent Power', 'inherent', 0.98)],
  [named(/^Incarnate.*\.powers$/i), kind('Incarnate', 'incarnate', 0.98)],
  [named(/^(?:Boosts|Set_Bonus).*\.powers(?:ets)?$/i), kind('Enhancement', '', 0.95)],
  // Nearly all recipes make an enhancement.
  [ends('.recipe'), kind('Enhancement', '', 0.7)],
  [ends('.powersets'), kind('Powerset', 'powerset', 0.98)],
  [ends('.powers'), kind('Power', '', 0.98)],
  [holds(/^\s*Class\s*\{/m), kind('Archetype/Class', 'archetype', 0.99)],
  [holds(/^\s*BoostSet\b/m), kind('Enhancement', '', 0.95)],
  [holds(/^\s*(?:NPCDef|NPC)\s/m), kind('NPC', 'npc', 0.8)],
]

/**
 * Order matters: `Inherent.powers` fits both the rule for its name and the later one for
 * `.powers`. If that one came first, the file would lose its workflow.
 */
export const classifyFile = (file: TreeFile): FileKind => KIND_RULES.find(([fits]) => fits(file))?.[1] ?? UNKNOWN

export const isRecognized = ({ contentType }: FileKind) => contentType !== UNKNOWN.contentType

/**
 * Each bound belongs to the higher label: 0.95 is High, 0.7 for a recipe is Medium, and 0.3 for an
 * unknown file is Low.
 */
export const confidenceLabelOf = (confidence: number) =>
  confidence >= 0.9 ? 'High' : confidence >= 0.6 ? 'Medium' : 'Low'
