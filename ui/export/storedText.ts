import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'

type TextOf = (files: readonly ExportFile[]) => string | undefined

/** Every file, each under a line with its name. */
const allFiles: TextOf = files => files.map(({ filename, content }) => `// === ${filename} ===\n${content}`).join('\n')

const firstFile: TextOf = ([file]) => file?.content

/** Stores nothing: the files can be generated again, and the storage is small. Text from an import stays as it is. */
const none: TextOf = () => undefined

/** What each kind stores of its generated files in a saved record. */
const STORED_TEXTS: Readonly<Record<ContentKindName, TextOf>> = {
  Powerset: none,
  Archetype: none,
  TemporaryPower: allFiles,
  Inspiration: allFiles,
  InherentPower: firstFile,
  InherentMechanic: none,
  IncarnatePower: none,
  // Without the line for the file name: the NPC writer takes any text above the definition for handmade work, and would
  // keep it for ever.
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
