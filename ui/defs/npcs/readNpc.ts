import type { Npc } from '#ui/records/npcs/npc.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { stripLineComments } from '../text/defComments.ts'
import { findNamedBlock } from '../text/findNamedBlock.ts'
import { splitBody } from '../text/splitBody.ts'

const NAMED_COSTUME = /^\s*(?:Costume\b.*|[{}]|(?:EntTypeFile|CostumeFilePrefix)\s.*|Scale 1|BoneScale 0)?\s*$/i

/** The text of a costume that has parts. A costume that only names its files is read into fields instead. */
function costumeBlockOf(body: string): string | undefined {
  const worn = splitBody(body).blocks.find(block => /^\s*Costume\s*\{/i.test(block))
  return worn?.split('\n').every(line => NAMED_COSTUME.test(line)) ? undefined : worn
}

/** Reads the NPC of that name, or the first one. */
export function parseNpcDef(text: string, name?: string | null): Npc | undefined {
  const file = stripLineComments(text)
  const block = findNamedBlock(file, 'NPCDef', name) ?? findNamedBlock(file, 'NPC', name)
  if (!block) return undefined

  const { text: read, number } = blockFields(block.body)
  // The costume is a name in one line, or a block that holds the name.
  const costume = read('Costume').replace(/^\{$/, '') || read('EntTypeFile')
  const costumePrefix = read('CostumeFilePrefix')
  const className = read('Class')
  const costumeBlock = costumeBlockOf(block.body)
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
    level: number('Level') ?? null,
    scriptTag: read('ScriptTag'),
    spawnLocation: { x: number('SpawnX') ?? 0, y: number('SpawnY') ?? 0, z: number('SpawnZ') ?? 0 },
    ...(className && { className }),
    ...(rank && { rank }),
    ...(xp && { xp }),
    ...(costumePrefix && costumePrefix !== costume && { costumePrefix }),
    ...(costumeBlock && { costumeBlock }),
  }
}
