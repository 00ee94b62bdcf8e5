/** How far the automatic route of a suite (stage, merge, bin, deploy) has been proven. */
export const READINESS_STATUS = {
  BIN_READY: 'bin-ready',
  PARTIAL: 'partial',
  FRAGMENT_REQUIRES_MERGE: 'fragment-requires-merge',
  MANUAL_ONLY: 'manual-only',
  UNSUPPORTED: 'unsupported',
  NOT_IMPLEMENTED: 'not-implemented',
  BLOCKED_BY_VALIDATION: 'blocked-by-validation',
  UNKNOWN_UNVERIFIED: 'unknown-unverified',
} as const

/**
 * Derived from the table, so a status added there must also get an entry in READINESS_INFO before
 * the code compiles.
 */
export type ReadinessStatus = (typeof READINESS_STATUS)[keyof typeof READINESS_STATUS]

/**
 * Coarser than the statuses: eight of them share these seven labels, as both 'unsupported' and
 * 'not-implemented' become UNSUPPORTED.
 */
export const ROUTE_STATUS = {
  READY: 'READY',
  PARTIAL: 'PARTIAL',
  MANUAL_ONLY: 'MANUAL_ONLY',
  FRAGMENT_ONLY: 'FRAGMENT_ONLY',
  UNSUPPORTED: 'UNSUPPORTED',
  BLOCKED: 'BLOCKED',
  UNVERIFIED: 'UNVERIFIED',
} as const

export type RouteStatus = (typeof ROUTE_STATUS)[keyof typeof ROUTE_STATUS]

/**
 * The key tells apart the two statuses that have one label, so compare keys where that difference
 * matters.
 */
export interface ReadinessInfo {
  readonly key: ReadinessStatus
  readonly label: RouteStatus
  readonly routeStatus: RouteStatus
  readonly description: string
}

/**
 * Fills label and routeStatus from one argument, which keeps the two equal in the whole table.
 */
const info = (key: ReadinessStatus, label: RouteStatus, description: string): ReadinessInfo => ({
  key,
  label,
  routeStatus: label,
  description,
})

/**
 * The type demands an entry for every status, but info accepts any status as its first argument,
 * so that one has to repeat the property's name by hand.
 */
export const READINESS_INFO: Readonly<Record<ReadinessStatus, ReadinessInfo>> = {
  'bin-ready': info('bin-ready', 'READY', 'A binner harness or equivalent test proves this output bins automatically.'),
  partial: info(
    'partial',
    'PARTIAL',
    'A creation/export path exists, but the automatic stage/merge/bin/deploy chain is incomplete or unproven.',
  ),
  'fragment-requires-merge': info(
    'fragment-requires-merge',
    'FRAGMENT_ONLY',
    'The suite emits valid fragments, but they must be merged into canonical files before binning.',
  ),
  'manual-only': info(
    'manual-only',
    'MANUAL_ONLY',
    'The suite emits useful files, but the full automated bin/deploy chain is not complete.',
  ),
  unsupported: info(
    'unsupported',
    'UNSUPPORTED',
    'The current exporter does not support an automatic route for this content type.',
  ),
  'not-implemented': info(
    'not-implemented',
    'UNSUPPORTED',
    'No active creation/export suite is present for this content type.',
  ),
  'blocked-by-validation': info(
    'blocked-by-validation',
    'BLOCKED',
    'Required files or structural rules are failing before export.',
  ),
  'unknown-unverified': info(
    'unknown-unverified',
    'UNVERIFIED',
    'The suite emits content, but automatic bin compatibility has not been proven.',
  ),
}

/**
 * Needs no fallback because the table is complete for its type. A string cast to the type from
 * outside it would give undefined.
 */
export const getReadinessInfo = (status: ReadinessStatus): ReadinessInfo => READINESS_INFO[status]
