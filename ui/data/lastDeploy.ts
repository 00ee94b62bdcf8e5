import { useQuery } from '@tanstack/react-query'
import type { ToldNames } from '#bridge/launcherChannels.ts'
import { fieldsOf, textOf, textsOf } from '#ui/records/looseValue.ts'
import { localStore } from './localStore.ts'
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
  /** The server's folder and the kind of a run that has begun. It is missing once the run has ended. */
  begun?: { ouroRoot: string; isRollback: boolean }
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
  const { ok, status, backupDir, told, begun } = readStoredObject(LAST_DEPLOY_KEY)
  if (ok === undefined) return null
  const { ouroRoot, isRollback } = fieldsOf(begun)
  return {
    ok: ok === true,
    status: textOf(status),
    backupDir: textOf(backupDir),
    told: readTold(told),
    ...(begun != null && { begun: { ouroRoot: textOf(ouroRoot), isRollback: isRollback === true } }),
  }
}

/** The result of the last deploy. It is stored beyond a restart, because a rollback needs the backup that it names. */
export const useLastDeploy = () =>
  useQuery({ queryKey: QUERY, queryFn: load, initialData: load, staleTime: Infinity }).data

export const hasDeployed = (): boolean => load() !== null

/** Stores the result of a deploy. If it changed nothing and has no backup, the backup of the run before stays. */
export const keepLastDeploy = (report: PipelineReport): void =>
  keep({ ...report, backupDir: report.backupDir || (load()?.backupDir ?? '') })

function keep(last: PipelineReport | null): void {
  if (last) storeObject(LAST_DEPLOY_KEY, last)
  else localStore.remove(LAST_DEPLOY_KEY)
  queryCache.setQueryData(QUERY, last)
}

/**
 * Notes that a deploy or a rollback has begun: if the program ends before it, nobody knows how far it has come. Returns a
 * function that forgets it again, for a run that has changed nothing.
 */
export function noteBegun(ouroRoot: string, isRollback = false): () => void {
  const before = load()
  keep({ ok: false, status: '', backupDir: before?.backupDir ?? '', begun: { ouroRoot, isRollback } })
  return () => keep(before)
}

/**
 * Stores the result of a rollback. `backupDir` is the backup of the deploy before, which can be rolled back next; empty
 * text when there is none.
 */
export const keepRollback = (backupDir: string, told?: readonly ToldNames[]): void =>
  keep({ ok: true, status: 'ROLLED BACK', backupDir, ...(told && { told }) })

/**
 * Whether a backup is newer than the known one, or belongs to another server. Each server has its own folder of
 * backups, which are named after their time.
 */
export function isLaterBackup(backupDir: string, known: string): boolean {
  const place = backupDir.replace(/[^\\/]*$/, '')
  return backupDir !== '' && (!known.startsWith(place) || known < backupDir)
}

/**
 * Stores how a deploy or a rollback has ended while the program was closed, so that the user learns of it. `backupDir` is
 * the backup of the last deploy that stands on a server, on which nothing runs any more.
 */
export function keepMissedRun(ouroRoot: string, backupDir: string): void {
  const known = load()
  const { status, begun, backupDir: before = '' } = known ?? {}
  if (isLaterBackup(backupDir, before)) keepLastDeploy({ ok: true, status: 'DEPLOYED', backupDir })
  // Earlier versions have not noted the server.
  else if (status === '' && (begun?.ouroRoot ?? ouroRoot) === ouroRoot) {
    if (!begun?.isRollback) keep({ ok: true, status: 'TAKEN BACK', backupDir })
    else if (backupDir === before) keep({ ok: true, status: 'DEPLOYED', backupDir })
    else keepRollback(backupDir)
  }
}
