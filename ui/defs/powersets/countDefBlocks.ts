/** The keywords that begin a block or a reference, each followed by a name. */
const OPENERS = {
  powerSetBlocks: 'PowerSet',
  powerBlocks: 'Power',
  powerReferences: 'Powers?',
  categoryBlocks: 'PowerCategory',
  archetypeBlocks: 'ClassDef|Class|Archetype',
  npcBlocks: 'NPCDef|NPC',
} as const

export type DefBlockCounts = Record<keyof typeof OPENERS, number>

const countOf = (text: string, pattern: string) => text.match(new RegExp(pattern, 'gim'))?.length ?? 0

/** Counts the blocks of each kind, to tell what kind of file a text is from. */
export function countDefBlocks(text: string): DefBlockCounts {
  const counts = Object.fromEntries(
    Object.entries(OPENERS).map(([kind, words]) => [
      kind,
      countOf(text, String.raw`^[^\S\r\n]*(?:${words})[^\S\n]+[^\s{]`),
    ]),
  ) as DefBlockCounts
  // In the game's own class files, the header has no name.
  return { ...counts, archetypeBlocks: counts.archetypeBlocks + countOf(text, String.raw`^[^\S\r\n]*Class\s*\{`) }
}
