import { readPayload } from '#host/answer.ts'
import type { Place } from '../places.ts'
import type { Deployed } from './planMerge.ts'

/** The list of what deploys have put where. It is backed up and restored with the files that it tells of. */
export const DEPLOYED_FILE: Place = 'records/deployed.json'

export function readDeployed(bytes: Uint8Array | undefined): Deployed {
  const stored = bytes ? readPayload(JSON.parse(new TextDecoder().decode(bytes))) : {}
  return new Map(
    Object.entries(stored).map(([place, names]) => [place, new Set(Array.isArray(names) ? names.map(String) : [])]),
  )
}

export const writeDeployed = (deployed: Deployed): Uint8Array =>
  Buffer.from(
    JSON.stringify(Object.fromEntries(Array.from(deployed, ([place, names]) => [place, [...names]])), null, 1),
  )
