import { EXPORTERS } from '#ui/defs/exporters.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { REBUILD_CATALOG_COMMAND } from '#ui/records/archetypes/stockClass.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import type { GeneratedFiles } from '../../makeFiles.ts'
import { makeIssue } from '../validationIssue.ts'

/** The files of an archetype, with a word about numbers that no server should run on. */
export function generateArchetypeFiles(archetype: Loose<ArchetypeRecord>): GeneratedFiles {
  const files = EXPORTERS.Archetype(archetype, getArchetypeById)
  const stock = getArchetypeById(textOf(archetype.baseArchetypeId))
  if (!stock?.isStandIn) return { files, issues: [] }
  const message = `The numbers of ${stock.id} are stand-ins for the game's own. Rebuild the archetype catalog from your server's class files: ${REBUILD_CATALOG_COMMAND}`
  return { files, issues: [makeIssue('info', 'Archetype Stats', message, { fileName: files[0]?.filename })] }
}
