import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { listIfThere } from '#host/listFolder.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { isThere } from '../isThere.ts'
import type { Workspace } from '../workspace.ts'

/** Where a readiness check writes its report, among its logs. */
export const reportIn = (logs: string) => join(logs, 'report.json')

/** Lists the suites whose content has failed in the last readiness check. */
export async function listFailedBefore({ logs }: Workspace): Promise<string[]> {
  // The folders are named after the time, and a check that was interrupted has no report.
  const names = (await listIfThere(logs)).map(({ name }) => name).toSorted()
  const last = names.map(name => reportIn(join(logs, name))).findLast(isThere)
  const { suiteResults } = fieldsOf(last && parseJson(await readFile(last, 'utf8')))
  const results = Array.isArray(suiteResults) ? suiteResults.map(fieldsOf) : []
  return results.flatMap(({ suiteKey, status }) => (status === 'FAILED' ? textOf(suiteKey) : []))
}
