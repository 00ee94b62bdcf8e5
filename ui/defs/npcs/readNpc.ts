import type { Npc } from '#ui/records/npcs/npc.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { extractDefBlock } from '../text/defBlocks.ts'
import { stripLineComments } from '../text/defComments.ts'

/** Reads the NPC of that name, or the first one. */
export function parseNpcDef(text: string, name?: string | null): Npc | undefined {
  const file = stripLineComments(text)
  const block = extractDefBlock(file, 'NPCDef', name) ?? extractDefBlock(file, 'NPC', name)
  if (!block) return undefined

  const { text: read, number } = blockFields(block.body)
  // The costume is a name in one line, or a block that holds the name.
  const costume = read('Costume').replace(/^\{$/, '') || read('EntTypeFile')
  const costumePrefix = read('CostumeFilePrefix')
  const className = read('Class')
  const rank = read('Rank')
  const xp = read('XP')
  return {
    name: block.name,
    displayName: unescapeText(read('DisplayName')) || block.name,
    description: unescapeText(read('Description')),
    model: read('Model'),
    contactFile: read('Contact', 'ContactFile'),
    visionPhases: read('VisionPhases'),
    ai: read('AI'),
    stance: read('Stance'),
    type: read('Type') || 'Contact',
    location: read('Location'),
    dialog: read('Dialog'),
    costume,
    faction: read('Faction'),
    level: number('Level') ?? 1,
    scriptTag: read('ScriptTag'),
    spawnLocation: { x: number('SpawnX') ?? 0, y: number('SpawnY') ?? 0, z: number('SpawnZ') ?? 0 },
    ...(className && { className }),
    ...(rank && { rank }),
    ...(xp && { xp }),
    ...(costumePrefix && costumePrefix !== costume && { costumePrefix }),
  }
}
