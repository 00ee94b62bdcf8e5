import { findKind } from '#ui/kit/contentKinds.ts'
import { collectOutgoingReferences } from '../references/outgoingReferences.ts'
import { storedNames } from '../references/projectNames.ts'
import { checkStockNames } from './stockNames.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

type FieldIssue = ValidationIssue & { field: string }

/** The checks of a mechanic tell these themselves. */
const GATES: readonly string[] = ['mechanic.classGate', 'mechanic.powerGate']

/** The names in a record that lead into the project, and to nothing there. All others are the game's or the server's. */
const findLoose = (entityType: string, record: object): FieldIssue[] =>
  collectOutgoingReferences(findKind(entityType)?.storedAs ?? '', record, storedNames()).flatMap(
    ({ label, refName, entityId, clue, at: field }) => {
      if (!clue || GATES.includes(field)) return []
      const message = `${label} "${refName}" ${entityId ? 'is left out' : 'leads nowhere'}. ${clue}`
      return { ...makeIssue('warning', 'Name Linkage', message), field }
    },
  )

/** What is to be said of the names in a record, and of its own. */
export const checkNameLinkage = (entityType: string, record: object): FieldIssue[] => [
  ...findLoose(entityType, record),
  ...checkStockNames(entityType, record),
]
