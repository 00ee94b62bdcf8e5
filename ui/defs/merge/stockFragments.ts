import type { ExportFile } from '#ui/records/exportFile.ts'
import { makeFragment } from './makeFragment.ts'
import { MERGE_INSTRUCTIONS } from './mergeInstructions.ts'

/** A file that is merged into the game's power definition of the same name. */
export const powersFragment = (
  filename: string,
  content: string,
  instruction: string,
  inheritedPStrings?: readonly string[],
): ExportFile =>
  makeFragment(
    filename,
    content,
    `data/defs/powers/${filename}`,
    instruction,
    inheritedPStrings && { inheritedPStrings },
  )

export const messagesFragment = (filename: string, content: string): ExportFile =>
  makeFragment(filename, content, `texts/english/powers/${filename}`, MERGE_INSTRUCTIONS.messages)

/** The comment in a fragment that says what it is merged into. */
export const fragmentHead = {
  powers: (filename: string) =>
    `// FRAGMENT — merges into canonical ${filename} via the Merge Tool (PowersMergeStrategy).\n`,
  categories: (filename: string) => `// FRAGMENT — unions into canonical ${filename} (CategoriesMergeStrategy).\n`,
  messages: (table = 'player') =>
    `// FRAGMENT — merges into the ${table} powers string table via the Merge Tool (MsMergeStrategy).\n`,
} as const
