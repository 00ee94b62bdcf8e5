import { listFormerNames } from '#ui/data/formerNames.ts'
import { collectOutgoingReferences } from '#ui/export/references/outgoingReferences.ts'
import { namesIn } from '#ui/export/references/projectNames.ts'
import { readStores } from '#ui/export/references/referenceLists.ts'
import { collectIncomingReferences } from './incomingReferences.ts'

/** Both directions from one look through the stores. */
export function scanReferences(entityType: string, entityId: string, entity: object) {
  const lists = readStores()
  return {
    outgoing: collectOutgoingReferences(entityType, entity, namesIn(lists, listFormerNames())),
    incoming: collectIncomingReferences(entityType, entity, entityId, lists),
  }
}
