import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'

type TextOf = (files: readonly ExportFile[]) => string | undefined

/** Every file, each under a line with its name. */
const allFiles: TextOf = files => files.map(({ filename, content }) => `// === ${filename} ===\n${content}`).join('\n')

const firstFile: TextOf = ([file]) => file?.content

/** The files can be made anew at any time, and the store is small. Text that a record was imported with stays. */
const none: TextOf = () => undefined

/** What is kept in a saved record of the files that it made. */
const STORED_TEXTS: Readonly<Record<ContentKindName, TextOf>> = {
  Powerset: none,
  Archetype: none,
  TemporaryPower: allFiles,
  Inspiration: allFiles,
  InherentPower: firstFile,
  InherentMechanic: none,
  IncarnatePower: none,
  // Its writer takes a text with anything above the definition for handmade work, and would keep it for ever.
  NPC: firstFile,
  Animation: none,
  EnhancementSet: none,
  Salvage: none,
  Recipe: none,
}

/** The field `defFileContent` of a record that is being saved; nothing for kinds that keep no text. */
export function storedTextOf(kind: ContentKindName, files: readonly ExportFile[]): { defFileContent?: string } {
  const text = STORED_TEXTS[kind](files)
  return text === undefined ? {} : { defFileContent: text }
}
