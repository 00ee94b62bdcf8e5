import { baseClassOf } from '#ui/defs/archetypes/baseClass.ts'
import { EXPORTERS } from '#ui/defs/exporters.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { type ArchetypeCatalogEntry, TAKE_DEFINITIONS } from '#ui/records/archetypes/stockClass.ts'
import type { Loose } from '#ui/records/loose.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import { EXPORT_FOLDERS } from '../../write/exportFolders.ts'
import type { GeneratedFiles } from '../generatedFiles.ts'
import { makeIssue } from '../validationIssue.ts'
import { withOwnSets } from './withOwnSets.ts'

/** The folder for each file. The first pattern that fits the file's name decides. */
const SECTIONS: readonly [filename: RegExp, section: string][] = [
  [/^(?:villain_)?classes_FRAGMENT\.def$/, EXPORT_FOLDERS.classesRoot],
  [/^Class_.*\.ms$/, EXPORT_FOLDERS.classStrings],
  [/\.categories$/, EXPORT_FOLDERS.categories],
  [/\.ms$/, EXPORT_FOLDERS.strings],
]

/**
 * Class_Mage.ms fits two patterns and goes to the class texts because that one comes first.
 * PC_Mage.def fits none and goes to the archetypes folder.
 */
const archetypeFileSection = (filename: string) =>
  SECTIONS.find(([fits]) => fits.test(filename))?.[1] ?? EXPORT_FOLDERS.archetypes

const GROUP = 'Archetype Structure'

const baseMissing = ({ baseArchetypeId }: Loose<ArchetypeRecord>) =>
  baseArchetypeId ? `Reference archetype "${baseArchetypeId}" not found.` : 'Select a base archetype before finishing.'

function standInIssue({ id, isStandIn }: ArchetypeCatalogEntry, fileName?: string) {
  if (!isStandIn) return undefined
  // The id may be empty, in which case the message speaks of an imported class.
  const message = `The numbers of ${id || 'the imported class'} are stand-ins for the game's own. To replace them, ${TAKE_DEFINITIONS}.`
  return makeIssue('info', 'Archetype Stats', message, { fileName })
}

/** The files of an archetype, with a note when its numbers are only stand-ins for the game's own. */
export function generateArchetypeFiles(archetype: Loose<ArchetypeRecord>): GeneratedFiles {
  const files = EXPORTERS.Archetype(withOwnSets(archetype), getArchetypeById).map(file => ({
    ...file,
    section: archetypeFileSection(file.filename),
  }))
  const base = baseClassOf(archetype, getArchetypeById)
  // The note is attached to the first file, if there is one. The error names the form field
  // instead, since that is where the user mends it.
  const issue = base
    ? standInIssue(base, files[0]?.filename)
    : makeIssue('error', GROUP, baseMissing(archetype), { field: 'baseArchetypeId' })
  return { files, issues: issue ? [issue] : [] }
}
