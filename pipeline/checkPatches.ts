/*
 * Looks for known fixes in the sources of a server and reports which are in place. Each entry of a
 * JSON list names a file and a text to find in it; the results are gathered into one report with a
 * status and a message. A list that is empty or can't be read becomes a single made-up entry, so
 * it takes the same path and is never reported as ready.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { readPayload, readText } from '#host/answer.ts'
import { inWords } from './inWords.ts'
import { TOOL_FOLDER } from './toolFolder.ts'

/** Checks whether a fix is applied, by a text that only the fixed version of its file has. */
async function checkPatch(ouroRoot: string, listed: unknown) {
  const patch = readPayload(listed)
  const [relativePath, contains] = [readText(patch.relativePath), readText(patch.contains)]
  // A file that can't be read for whatever reason counts as absent, so one bad path doesn't spoil
  // the whole check.
  const source = await readFile(join(ouroRoot, relativePath), 'utf8').catch(() => undefined)
  // Every text includes the empty one, so an entry without a text to look for would otherwise pass
  // as applied.
  const found = source !== undefined && contains !== '' && source.includes(contains)
  const missing = source === undefined ? 'NO SUCH FILE' : 'MISSING'
  return { id: readText(patch.id), relativePath, status: found ? 'APPLIED' : missing, summary: readText(patch.summary) }
}

/** Shown instead of patches while none are listed, to say that nothing has been checked. */
const NONE_LISTED = {
  id: 'none',
  relativePath: 'Tessmark Merge Tool/baseline-patches.json',
  status: 'EMPTY',
  summary:
    'No fixes are listed yet, so none were looked for. Whoever knows the sources of this server lists them there. Deploying needs no list.',
}

export async function checkPatches(
  { ouroRoot }: { ouroRoot: string },
  list = join(TOOL_FOLDER, 'baseline-patches.json'),
) {
  try {
    const listed: unknown = JSON.parse(await readFile(list, 'utf8'))
    if (!Array.isArray(listed)) throw new Error(`${list} must hold a list.`)
    const patches = await Promise.all(listed.map(patch => checkPatch(ouroRoot, patch)))
    return reportPatches(patches.length > 0 ? patches : [NONE_LISTED])
  } catch (error) {
    return reportPatches([{ ...NONE_LISTED, status: 'UNREADABLE', summary: inWords(error) }])
  }
}

function reportPatches(patches: readonly Awaited<ReturnType<typeof checkPatch>>[]) {
  const open = patches.filter(({ status }) => status !== 'APPLIED')
  const message = open.map(({ relativePath, status, summary }) => `${relativePath} (${status}): ${summary}`).join('\n')
  const ok = open.length === 0
  // The first open entry gives the status: with APPLIED, MISSING and NO SUCH FILE in this order,
  // it is MISSING, while the message has a line for both open ones.
  return {
    ok,
    status: ok ? 'READY' : (open[0]?.status ?? ''),
    message: message || 'All fixes are in place.',
    patchStatus: { ok, patches },
  }
}
