import { findKind } from '#ui/kit/contentKinds.ts'
import { collectOutgoingReferences } from '../references/outgoingReferences.ts'
import { storedNames } from '../references/projectNames.ts'
import { checkStockNames } from './stockNames.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

type FieldIssue = ValidationIssue & { field: string }

/** Fields that are skipped here, because the checks of a mechanic report them. */
const GATES: readonly string[] = ['mechanic.classGate', 'mechanic.powerGate']

/** Warns of names that should belong to the project but lead nowhere. All others are the game's or the server's. */
const findLoose = (entityType: string, record: object): FieldIssue[] =>
  collectOutgoingReferences(findKind(entityType)?.storedAs ?? '', record, storedNames()).flatMap(
    ({ label, refName, entityId, clue, at: field }) => {
      if (!clue || GATES.includes(field)) return []
      const message = `${label} "${refName}" ${entityId ? 'is left out' : 'leads nowhere'}. ${clue}`
      return { ...makeIssue('warning', 'Name Linkage', message), field }
    },
  )

/** Checks the names that a record refers to, and its own name. */
export const checkNameLinkage = (entityType: string, record: object): FieldIssue[] => [
  ...findLoose(entityType, record),
  ...checkStockNames(entityType, record),
]
