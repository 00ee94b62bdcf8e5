import { type ArchetypeRecord, isVillainArchetype } from '#ui/records/archetypes/archetype.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { buildMessageKey } from '#ui/records/messageKeys.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { firstText } from '../messages/ownText.ts'
import { isClonedOrRenamed } from '../messages/storedMessageKey.ts'

type Archetype = Loose<ArchetypeRecord>

export const classNameOf = (archetype: Archetype): string => nameInFiles(archetype) || 'Unnamed'

/** The name of the class file without its extension, which is also the id of the class. */
export const classStemOf = (archetype: Archetype): string =>
  `${isVillainArchetype(archetype) ? 'V_PC' : 'PC'}_${classNameOf(archetype)}`

export const archetypeIconName = (name: string, isVillain: boolean): string =>
  isVillain ? `v_archetypeicon_${name.toLowerCase()}.tga` : `archetypeicon_${name}.tga`

/** A text that players read, and the key by which the class file refers to it. */
export interface ClassMessage {
  key: string
  text: string
}

/** A copy must not change the texts of its source, so it gets keys of its own. */
const keyOf = (archetype: Archetype, storedKey: string | null | undefined, kind: string) =>
  (!isClonedOrRenamed(archetype) && textOf(storedKey).trim()) || buildMessageKey('Class', classNameOf(archetype), kind)

export function classMessages(archetype: Archetype): Record<'name' | 'shortHelp' | 'help', ClassMessage> {
  const { displayName, displayNameRaw, displayShortHelp, displayShortHelpRaw, displayHelp, displayHelpRaw } = archetype
  const name = firstText(displayNameRaw, displayName, archetype.name) ?? classNameOf(archetype)
  return {
    name: { key: keyOf(archetype, archetype.displayNameKey, 'Name'), text: name },
    shortHelp: {
      key: keyOf(archetype, archetype.displayShortHelpKey, 'ShortHelp'),
      text: firstText(displayShortHelpRaw, displayShortHelp, archetype.description) ?? name,
    },
    help: {
      key: keyOf(archetype, archetype.displayHelpKey, 'Help'),
      text: firstText(displayHelpRaw, displayHelp, archetype.description) ?? name,
    },
  }
}
