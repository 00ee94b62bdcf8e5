import { extensionOf } from '#ui/records/extensionOf.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { listDefBlockNames } from '../text/defBlocks.ts'
import { wholeText } from '../text/defSpan.ts'
import { countDefBlocks, type DefBlockCounts } from './countDefBlocks.ts'
import { type ParsedPower, readPowers } from './readPower.ts'
import { type ParsedPowerset, parsePowersetDef } from './readPowerset.ts'

type OtherKind = readonly [isIt: (ending: string, counts: DefBlockCounts) => boolean, sentence: string]

const lacksSets = ({ powerSetBlocks }: DefBlockCounts) => powerSetBlocks === 0

/** The error for each kind of file that isn't a powerset file. The first row that fits counts. */
const OTHER_KINDS: readonly OtherKind[] = [
  [
    (ending, { categoryBlocks }) => ending === '.categories' || categoryBlocks > 0,
    'This file looks like a powerset category file, not a powerset definition. Choose a .powersets file with PowerSet blocks.',
  ],
  // Comes before archetypes, since an NPC's `Class` line looks like the header of a class.
  [
    (ending, counts) => ending === '.def' && counts.npcBlocks > 0 && lacksSets(counts),
    'This file looks like an NPC definition, not a powerset file. Open it in the NPC suite instead.',
  ],
  [
    (ending, counts) => ending === '.def' && counts.archetypeBlocks > 0 && lacksSets(counts),
    'This file looks like an archetype/class definition, not a powerset file. Open it in the Archetype suite instead.',
  ],
  [
    (_, counts) => counts.powerBlocks > 0 && lacksSets(counts),
    'This file looks like a power definition, not a powerset file. Choose a .powersets file or use the relevant power creation suite.',
  ],
  [(_, counts) => lacksSets(counts), 'This powerset file could not be parsed because no PowerSet blocks were found.'],
]

/** Reads the `Power` blocks of a set, wherever they are. If two have the same path, the first one counts. */
function readPowersOf(text: string, setPath: string): ParsedPower[] {
  const start = `${setPath}.`.toLowerCase()
  const powers = readPowers(wholeText(text), path => path.toLowerCase().startsWith(start))
  return [...new Map(powers.toReversed().map(power => [power.powerPath.toLowerCase(), power])).values()].toReversed()
}

function readSet(text: string, name: string | null, count: number): ParsedPowerset {
  // The user may type the name in any letter case. The set keeps the spelling of its file.
  const written = listDefBlockNames(text, 'PowerSet').find(known => !name || isSameName(known, name))
  const set = written && parsePowersetDef(text, written, readPowersOf(text, written))
  if (set) return set
  throw new Error(
    name
      ? `PowerSet entry "${name}" was not found. This file has ${count} PowerSet block(s); provide an exact internal powerset path.`
      : `The file was recognized as a powerset definition (${count} PowerSet block(s)), but no supported powerset entries could be extracted.`,
  )
}

/** Reads the powerset of that name, or the first one. The error for another kind of file says where it belongs. */
export function parsePowersetImport(
  text: string,
  name?: string | null,
  { fileName = '' }: { fileName?: string } = {},
): ParsedPowerset {
  const counts = countDefBlocks(text)
  const other = OTHER_KINDS.find(([isIt]) => isIt(extensionOf(fileName), counts))
  if (other) throw new Error(other[1])

  const set = readSet(text, name || null, counts.powerSetBlocks)
  if (set.powers.length > 0) return set
  throw new Error(
    counts.powerReferences > 0
      ? `The powerset was recognized, but ${counts.powerReferences} power reference(s) were found and none could be converted into supported entries.`
      : 'The powerset was recognized, but no supported power entries were extracted.',
  )
}
