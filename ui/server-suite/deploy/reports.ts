/*
 * Turns the loosely typed output of the scripts into reports of a fixed shape. Each reader takes
 * the printed object apart, passes texts through textOf and lists through itemsOf, and builds a
 * new object. The readers judge nothing: their callers compare status or ok and choose the message
 * for the user.
 */
import { type PipelineReport, readTold } from '#ui/data/lastDeploy.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'

type Printed = Readonly<Record<string, unknown>>

/**
 * Gives an empty list for whatever isn't an array, so the length and map calls below also work on
 * missing fields, which count as 0.
 */
const itemsOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

/** The result of the readiness check for one creation suite. */
export interface SuiteReadinessResult {
  suiteKey: string
  suiteName: string
  status: string
  summary: string
  report?: {
    entity: string
    filesGenerated: number
    filesStaged: number
    mergeTarget: string
    binnerResult: string
    binnerRouteMode: string
    deployResult: string
    failureReason: string
    logLocation: string
  }
}

export interface ReadinessReport {
  status: string
  humanSummary: string
  /** A folder, or empty text. */
  logsRoot: string
  suiteResults: readonly SuiteReadinessResult[]
}

/**
 * Adds the report key only if report is neither null nor undefined, since spreading false adds
 * nothing. That keeps a missing report apart from one with empty fields. The file lists shrink to
 * counts: three entries in filesGenerated become 3.
 */
function readSuiteResult(value: unknown): SuiteReadinessResult {
  const { suiteKey, suiteName, status, summary, report } = fieldsOf(value)
  const details = fieldsOf(report)
  return {
    suiteKey: textOf(suiteKey),
    suiteName: textOf(suiteName),
    status: textOf(status),
    summary: textOf(summary),
    ...(report != null && {
      report: {
        entity: textOf(details.entity),
        filesGenerated: itemsOf(details.filesGenerated).length,
        filesStaged: itemsOf(details.filesStaged).length,
        mergeTarget: textOf(details.mergeTarget),
        binnerResult: textOf(details.binnerResult),
        binnerRouteMode: textOf(details.binnerRouteMode),
        deployResult: textOf(details.deployResult),
        failureReason: textOf(details.failureReason),
        logLocation: textOf(details.logLocation),
      },
    }),
  }
}

export const readReadinessReport = (printed: Printed): ReadinessReport => ({
  status: textOf(printed.status),
  humanSummary: textOf(printed.humanSummary),
  logsRoot: textOf(printed.logsRoot),
  suiteResults: itemsOf(printed.suiteResults).map(readSuiteResult),
})

export interface PatchStatusReport {
  status: string
  ok: boolean
  patches: readonly { id: string; relativePath: string; status: string; summary: string }[]
}

/**
 * The details sit one level down, under patchStatus, while the overall status is read from the
 * top. Only a literal true counts as ok, so a missing value or the text 'true' gives false.
 */
export function readPatchStatus(printed: Printed): PatchStatusReport {
  const { ok, patches } = fieldsOf(printed.patchStatus)
  return {
    status: textOf(printed.status),
    ok: ok === true,
    patches: itemsOf(patches).map(patch => {
      const { id, relativePath, status, summary } = fieldsOf(patch)
      return { id: textOf(id), relativePath: textOf(relativePath), status: textOf(status), summary: textOf(summary) }
    }),
  }
}

export interface PreparationReport {
  ok: boolean
  status: string
  /** How many stale items were moved aside. */
  moved: number
  /** The folder that they were moved to, or empty text. */
  quarantineRoot: string
  errors: readonly string[]
}

/**
 * Given an empty object, it returns ok: false, 0 moved items and no errors, which the workspace
 * preparation treats as a failure.
 */
export const readPreparation = (printed: Printed): PreparationReport => ({
  ok: printed.ok === true,
  status: textOf(printed.status),
  moved: itemsOf(printed.moved).length,
  quarantineRoot: textOf(printed.quarantineRoot),
  errors: itemsOf(printed.errors).map(textOf),
})

/**
 * Finds backupDir two levels down, in binnerResult.deploy. Here binnerResult is read as an object,
 * whereas a suite's report has a text of that name. Deploys, rollbacks and readiness checks are
 * all read with this.
 */
export const readPipelineReport = (printed: Printed): PipelineReport => ({
  ok: printed.ok === true,
  status: textOf(printed.status),
  backupDir: textOf(fieldsOf(fieldsOf(printed.binnerResult).deploy).backupDir),
  told: readTold(printed.told),
})
