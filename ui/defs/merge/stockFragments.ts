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
