import { findKind } from '#ui/kit/contentKinds.ts'
import { collectOutgoingReferences } from '../references/outgoingReferences.ts'
import { storedNames } from '../references/projectNames.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

/** The checks of a mechanic tell these themselves. */
const GATES: readonly string[] = ['mechanic.classGate', 'mechanic.powerGate']

/** The names in a record that lead into the project, and to nothing there. All others are the game's or the server's. */
export const checkNameLinkage = (entityType: string, record: object): (ValidationIssue & { field: string })[] =>
  collectOutgoingReferences(findKind(entityType)?.storedAs ?? '', record, storedNames()).flatMap(
    ({ label, refName, clue, at }) =>
      clue && !GATES.includes(at)
        ? { ...makeIssue('warning', 'Name Linkage', `${label} "${refName}": ${clue}`), field: at }
        : [],
  )
