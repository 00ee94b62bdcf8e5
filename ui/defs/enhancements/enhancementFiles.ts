/*
 * Turns an analyzed set into the list of files to export: a fragment for the set, one whole
 * `.powers` file for each enhancement, a message file if texts were generated, and the recipe
 * fragments. The analyses decide whether an enhancement may be exported, and an imported one is
 * only held to the obstacles that it didn't have at the import. Any obstacle or brace fault
 * throws, so the caller gets either the complete list or nothing.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { findBraceFault } from '../merge/braceFault.ts'
import { makeFragment } from '../merge/makeFragment.ts'
import { serializeBoostSet } from './boostSetText.ts'
import type { AnalyzedEnhancement, AnalyzedSet } from './deriveAnalyses.ts'
import {
  collectMessageEntries,
  listStringFields,
  type MessageEntry,
  serializeEnhancementMessages,
} from './enhancementMessages.ts'
import { enhancementPowersFile, serializeEnhancementPower } from './enhancementPowerText.ts'
import { isProcBlock } from './procSupport.ts'
import { buildRecipeLinkageFragments, type RecipeFragment } from './recipeFragments.ts'
import type { RecipeIndex } from './recipeIndex.ts'

/**
 * The recipe support is optional because the files built here for sets, powers and messages don't
 * carry it.
 */
export type EnhancementExportFile = ExportFile & Partial<Pick<RecipeFragment, 'recipeSchemaSupport'>>

/** The reasons for which an enhancement can't be exported. Those that don't hold are undefined. */
function listObstacles(enhancement: AnalyzedEnhancement): (string | undefined)[] {
  const { Name, AttribMods, ProcSupport, RecipeLinkage, SchemaSupport } = enhancement
  // The position of a reason in this list is its identity: `powersFile` compares two such lists
  // index by index. A new reason can go anywhere, but it must not be added under a condition.
  const obstacles = [
    [
      ProcSupport.hasProcSupport && !ProcSupport.categoryProcSupport,
      `Enhancement "${Name}" has proc data in an unsupported category.`,
    ],
    [
      ProcSupport.unsupportedBlocks.length > 0,
      `Enhancement "${Name}" contains unsupported proc fields and cannot be exported.`,
    ],
    [
      AttribMods.some(isProcBlock) && !ProcSupport.editable,
      `Enhancement "${Name}" has read-only proc schema and export is blocked.`,
    ],
    [
      RecipeLinkage.enabled && !RecipeLinkage.editable,
      `Enhancement "${Name}" has unsupported recipe linkage edits and cannot be exported.`,
    ],
    [
      SchemaSupport.level === 'unsupported_blocking',
      `Enhancement "${Name}" export blocked by schema inspector: ${SchemaSupport.blockingReasons[0]}`,
    ],
  ] as const
  // Reasons that don't hold become undefined instead of being filtered out, which keeps the
  // positions aligned. The messages are all built beforehand, so the last one may read `undefined`
  // at its end, but then it is dropped here.
  return obstacles.map(([holds, message]) => (holds ? message : undefined))
}

/** `asImported` is the enhancement as it was at the import: what it had then works on the server that it came from. */
function powersFile(enhancement: AnalyzedEnhancement, asImported?: AnalyzedEnhancement): EnhancementExportFile {
  // Without an imported state this list is empty, `known[index]` is undefined and every obstacle
  // counts. If the second reason held at the import and now the second and fourth hold, the second
  // is passed over and the fourth is thrown.
  const known = asImported ? listObstacles(asImported) : []
  const obstacle = listObstacles(enhancement).find((message, index) => message && !known[index])
  if (obstacle) throw new Error(obstacle)
  const filename = enhancementPowersFile(enhancement)
  return {
    filename,
    section: 'data/defs/powers',
    content: serializeEnhancementPower(enhancement),
    isFragment: false,
    mergeTarget: `data/defs/powers/${filename}`,
    mergeInstruction: 'This file can directly replace the target or be added as new file.',
  }
}

function messagesFile(setName: string, entries: readonly MessageEntry[]): EnhancementExportFile[] {
  // Only generated entries need a file. If there are none, the empty array adds nothing when it is
  // spread into the export list.
  const generated = entries.filter(({ status }) => status === 'generated')
  if (generated.length === 0) return []
  const filename = `${setName || 'CustomEnhancement'}.ms`
  return [
    {
      filename,
      section: 'texts/english/boosts',
      content: serializeEnhancementMessages(generated),
      isFragment: true,
      mergeTarget: `texts/english/boosts/${filename}`,
      mergeInstruction:
        'Append generated message entries to the target .ms file or keep as standalone custom .ms fragment.',
    },
  ]
}

/** Builds the files of a set. Throws if an enhancement can't be exported. */
export function buildEnhancementExportFiles(
  { boostSet, enhancements, asImported }: AnalyzedSet,
  recipeIndex: RecipeIndex,
) {
  const stringAnalysis = listStringFields(boostSet, enhancements)
  const messageEntries = collectMessageEntries(stringAnalysis)
  // Imported enhancements are matched by their position in the set. One past the end of the
  // imported list has no counterpart, so none of its obstacles is excused.
  const files: EnhancementExportFile[] = [
    {
      ...makeFragment(
        `${boostSet.Name}_boostset_FRAGMENT.def`,
        serializeBoostSet(boostSet),
        'data/defs/boostsets/boostsets.def',
        'This BoostSet block is structurally merge-ready into the canonical boostsets.def file. The Merge Tool will insert it by Name and reject duplicates.',
      ),
      section: 'data/defs/boostsets',
    },
    ...enhancements.map((enhancement, index) => powersFile(enhancement, asImported?.enhancements[index])),
    ...messagesFile(boostSet.Name, messageEntries),
    ...buildRecipeLinkageFragments(boostSet, enhancements, recipeIndex),
  ]
  // Checked on the finished texts, whichever writer they came from. The first fault found stops
  // the whole export.
  const fault = files.map(findBraceFault).find(Boolean)
  if (fault) throw new Error(fault)
  return { files, stringAnalysis, messageEntries }
}

export type EnhancementExportList = ReturnType<typeof buildEnhancementExportFiles>
