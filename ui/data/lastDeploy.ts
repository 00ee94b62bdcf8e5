import { useQuery } from '@tanstack/react-query'
import { queryCache } from './queryCache.ts'
import { textOf, textsOf } from '#ui/records/looseValue.ts'
import { readStoredObject, storeObject } from './storedObject.ts'

export interface PipelineReport {
  ok: boolean
  /** A word; of a run that failed, why. */
  status: string
  /** What the deploy replaced lies here, or empty text. */
  backupDir: string
  /** What has become of content that is no longer exported, in sentences. */
  told?: readonly string[]
}

const LAST_DEPLOY_KEY = 'tm_last_deploy'
const QUERY = ['lastDeploy']

function load(): PipelineReport | null {
  const { ok, status, backupDir, told } = readStoredObject(LAST_DEPLOY_KEY)
  if (ok === undefined) return null
  return { ok: ok === true, status: textOf(status), backupDir: textOf(backupDir), told: textsOf(told) }
}

/** How the last deploy ended. It outlives the page and the program, since it names the way back. */
export const useLastDeploy = () =>
  useQuery({ queryKey: QUERY, queryFn: load, initialData: load, staleTime: Infinity }).data

/** A run that changed nothing names no backup: then the way back from the one before it still holds. */
export const keepLastDeploy = (report: PipelineReport): void =>
  keep({ ...report, backupDir: report.backupDir || (load()?.backupDir ?? '') })

function keep(last: PipelineReport): void {
  storeObject(LAST_DEPLOY_KEY, last)
  queryCache.setQueryData(QUERY, last)
}

/** What is left to take back after a rollback is the deploy before, by its backup; empty text when none stands. */
export const keepRollback = (backupDir: string): void => keep({ ok: true, status: 'ROLLED BACK', backupDir })

/** Backups are named after their time, side by side for each server. */
export function isLaterBackup(backupDir: string, known: string): boolean {
  const place = backupDir.replace(/[^\\/]*$/, '')
  return backupDir !== '' && (!known.startsWith(place) || known < backupDir)
}

/** A deploy goes on when the program is closed: then nobody was told of its end, nor of its way back. */
export function keepMissedDeploy(backupDir: string): void {
  if (isLaterBackup(backupDir, load()?.backupDir ?? '')) keepLastDeploy({ ok: true, status: 'DEPLOYED', backupDir })
}
