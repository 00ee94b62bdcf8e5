/** The words that open a line of each kind, with a name behind them. */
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

/** Tells what kind of file a text is from, without reading it. */
export function countDefBlocks(text: string): DefBlockCounts {
  const counts = Object.fromEntries(
    Object.entries(OPENERS).map(([kind, words]) => [
      kind,
      countOf(text, String.raw`^[^\S\r\n]*(?:${words})[^\S\n]+[^\s{]`),
    ]),
  ) as DefBlockCounts
  // The game's own class files open with the word alone.
  return { ...counts, archetypeBlocks: counts.archetypeBlocks + countOf(text, String.raw`^[^\S\r\n]*Class\s*\{`) }
}
