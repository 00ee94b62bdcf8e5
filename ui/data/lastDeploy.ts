import { useQuery } from '@tanstack/react-query'
import type { ToldNames } from '#bridge/launcherChannels.ts'
import { fieldsOf, textOf, textsOf } from '#ui/records/looseValue.ts'
import { queryCache } from './queryCache.ts'
import { readStoredObject, storeObject } from './storedObject.ts'

export interface PipelineReport {
  ok: boolean
  /** One or two words, such as `DEPLOYED`; for a run that failed, the reason. */
  status: string
  /** The folder with the backup of what the deploy replaced, or empty text. */
  backupDir: string
  /** What the deploy has left on the server or taken out. */
  told?: readonly ToldNames[]
}

/** Reads what a deploy tells. Earlier versions have stored whole sentences. */
export const readTold = (value: unknown): ToldNames[] =>
  Array.isArray(value)
    ? value.map(told => ({
        sentence: textOf(fieldsOf(told).sentence) || textOf(told),
        names: textsOf(fieldsOf(told).names),
      }))
    : []

const LAST_DEPLOY_KEY = 'tm_last_deploy'
const QUERY = ['lastDeploy']

function load(): PipelineReport | null {
  const { ok, status, backupDir, told } = readStoredObject(LAST_DEPLOY_KEY)
  if (ok === undefined) return null
  return { ok: ok === true, status: textOf(status), backupDir: textOf(backupDir), told: readTold(told) }
}

/** The result of the last deploy. It is stored beyond a restart, because a rollback needs the backup that it names. */
export const useLastDeploy = () =>
  useQuery({ queryKey: QUERY, queryFn: load, initialData: load, staleTime: Infinity }).data

/** Stores the result of a deploy. If it changed nothing and has no backup, the backup of the run before stays. */
export const keepLastDeploy = (report: PipelineReport): void =>
  keep({ ...report, backupDir: report.backupDir || (load()?.backupDir ?? '') })

function keep(last: PipelineReport): void {
  storeObject(LAST_DEPLOY_KEY, last)
  queryCache.setQueryData(QUERY, last)
}

/**
 * Stores the result of a rollback. `backupDir` is the backup of the deploy before, which can be rolled back next; empty
 * text when there is none.
 */
export const keepRollback = (backupDir: string): void => keep({ ok: true, status: 'ROLLED BACK', backupDir })

/**
 * Whether a backup is newer than the known one, or belongs to another server. Each server has its own folder of
 * backups, which are named after their time.
 */
export function isLaterBackup(backupDir: string, known: string): boolean {
  const place = backupDir.replace(/[^\\/]*$/, '')
  return backupDir !== '' && (!known.startsWith(place) || known < backupDir)
}

/** Stores a deploy that ended while the program was closed, so that the user learns of it and can roll it back. */
export function keepMissedDeploy(backupDir: string): void {
  if (isLaterBackup(backupDir, load()?.backupDir ?? '')) keepLastDeploy({ ok: true, status: 'DEPLOYED', backupDir })
}
