/*
 * Looks in a folder for names that show what kind of folder it is. A table gives each key some
 * alternative names; `gatherEvidence` goes through it in order and notes either the entry found
 * for a key or the label of what is missing. Whether the findings are enough is left to the
 * caller.
 */
import type { Stats } from 'node:fs'
import { stat } from 'node:fs/promises'
import { join } from 'node:path'
import type { EvidenceHit } from '#bridge/launcherChannels.ts'

/** What shows that a folder is of a certain kind: it has a file or folder with any one of these names. */
export interface Evidence<Key extends string> {
  key: Key
  names: readonly string[]
  label: string
}

export const DIRECT_BIN_EVIDENCE: readonly Evidence<'serverBinner' | 'clientBinner' | 'localData' | 'serverData'>[] = [
  {
    key: 'serverBinner',
    names: ['MapServer_Debug.exe', 'MapServer.exe'],
    label: 'server binner executable (MapServer_Debug.exe / MapServer.exe)',
  },
  {
    key: 'clientBinner',
    names: ['Ouroboros_Debug.exe', 'Ouroboros.exe'],
    label: 'client binner executable (Ouroboros_Debug.exe / Ouroboros.exe)',
  },
  { key: 'localData', names: ['localdata'], label: 'localdata folder' },
  { key: 'serverData', names: ['serverdata'], label: 'serverdata folder' },
]

export const CITY_HALL_EVIDENCE: readonly Evidence<'executable' | 'config'>[] = [
  { key: 'executable', names: ['CityHall.exe', 'City Hall.exe'], label: 'CityHall.exe' },
  {
    key: 'config',
    names: ['coh-binning-automator.config.json'],
    label: 'coh-binning-automator.config.json',
  },
]

/**
 * Links are judged by their target, since `stat` follows them.
 */
export function kindOfEntry(status: Stats): EvidenceHit['type'] {
  if (status.isDirectory()) return 'directory'
  return status.isFile() ? 'file' : 'other'
}

/**
 * The order of the names is a preference: with both `MapServer_Debug.exe` and `MapServer.exe`
 * present, the debug one is reported. The kind of entry doesn't matter here, so a folder with such
 * a name is a hit too, with the type `directory`.
 */
async function findFirstPresent(folder: string, names: readonly string[]): Promise<EvidenceHit | undefined> {
  for (const found of names) {
    const path = join(folder, found)
    // Whatever keeps an entry from being examined makes it count as absent, so the search goes on
    // with the next name.
    const status = await stat(path).catch(() => undefined)
    if (status) return { found, path, type: kindOfEntry(status) }
  }
  return undefined
}

export interface Findings<Key extends string> {
  evidence: Partial<Record<Key, EvidenceHit>>
  /** The labels of what was not found. */
  missing: string[]
}

export async function gatherEvidence<Key extends string>(
  folder: string,
  table: readonly Evidence<Key>[],
): Promise<Findings<Key>> {
  const findings: Findings<Key> = { evidence: {}, missing: [] }
  for (const { key, names, label } of table) {
    const hit = await findFirstPresent(folder, names)
    if (hit) findings.evidence[key] = hit
    else findings.missing.push(label)
  }
  return findings
}
