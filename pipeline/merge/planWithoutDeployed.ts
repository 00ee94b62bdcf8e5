import { readFileSync } from 'node:fs'
import { fingerprintOfBytes } from '../deploy/copyFile.ts'
import { isThere } from '../isThere.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { readEarlierDeploys } from './earlierDeploys.ts'
import { openServerFiles, readHidden } from './openServerFiles.ts'
import { planTakeOut } from './planTakeOut.ts'
import { takeOffOverrides } from './takeOffOverrides.ts'

/**
 * Returns the server's files that hold deployed content, as they would be without it: null for a file that has nothing
 * else. The server's own texts are back in them. What somebody has changed since the deploy is removed as well.
 */
export async function planWithoutDeployed(workspace: Workspace): Promise<ReadonlyMap<Place, Uint8Array | null>> {
  const earlier = await readEarlierDeploys(workspace)
  const server = openServerFiles(workspace)
  await takeOffOverrides(server, earlier.overridden)
  function contentOf(place: Place) {
    const path = pathOf(workspace, place)
    if (server.present.has(place)) return server.present.get(place)
    return isThere(path) ? readFileSync(path) : undefined
  }
  const withoutOverrides = Array.from(server.onServer.keys(), place => [place, contentOf(place) ?? null] as const)
  const { files } = planTakeOut({ exported: [], keptOnServer: [], contentOf }, earlier, 'all')
  const own = new Map([...withoutOverrides, ...files])
  for (const { place, checksum } of earlier.copied) {
    const content = own.get(place) ?? contentOf(place)
    const hidden = await readHidden(server, place)
    if (content && hidden && fingerprintOfBytes(content) === checksum) own.set(place, hidden)
  }
  return own
}
