import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { type AssetSourceType, getAssetSourceTypeInfo } from './assetSourceTypes.ts'

const STATUSES = ['unknown', 'available', 'missing', 'invalid', 'inaccessible', 'error'] as const

/** The result of the last check of the path; unknown before the first. */
export type AssetSourceStatus = (typeof STATUSES)[number]

/** A folder or archive on the user's disk that the Asset Viewer may read. */
export interface AssetSource {
  id: string
  label: string
  path: string
  sourceType: AssetSourceType
  enabled: boolean
  status: AssetSourceStatus
  statusMessage: string
  lastValidatedAt: string | null
  createdAt: string
  updatedAt: string
}

export type SourceValidation = Pick<AssetSource, 'status' | 'statusMessage' | 'lastValidatedAt'>

const now = () => new Date().toISOString()

export const createAssetSource = (): AssetSource => ({ ...normalizeAssetSource({}, 0), label: '' })

/** Completes a stored or edited source. `index` is its place in the list. */
export function normalizeAssetSource(value: unknown, index: number): AssetSource {
  const raw = fieldsOf(value)
  const type = getAssetSourceTypeInfo(raw.sourceType)
  const path = textOf(raw.path)
  const createdAt = textOf(raw.createdAt) || now()
  return {
    id: textOf(raw.id) || crypto.randomUUID(),
    label: (textOf(raw.label) || `${path ? 'Source' : type.label} ${index + 1}`).trim(),
    path,
    sourceType: type.id,
    enabled: raw.enabled !== false,
    status: STATUSES.find(status => status === raw.status) ?? 'unknown',
    statusMessage: textOf(raw.statusMessage),
    lastValidatedAt: textOf(raw.lastValidatedAt) || null,
    createdAt,
    updatedAt: textOf(raw.updatedAt) || createdAt,
  }
}

type Sources = readonly AssetSource[]

const change = (sources: Sources, id: string, patch: Partial<AssetSource>) =>
  sources.map(source => (source.id === id ? { ...source, ...patch, updatedAt: now() } : source))

const UNTESTED: SourceValidation = { status: 'unknown', statusMessage: '', lastValidatedAt: null }

/**
 * Replaces the source with the same id, or adds a new one at the end. After a change of path or type, the old test
 * result no longer counts.
 */
export function upsertAssetSource(sources: Sources, source: AssetSource): AssetSource[] {
  const complete = { ...normalizeAssetSource(source, sources.length), updatedAt: now() }
  const known = sources.find(({ id }) => id === complete.id)
  if (!known) return [...sources, complete]
  const isTested = known.path === complete.path && known.sourceType === complete.sourceType
  return change(sources, complete.id, isTested ? complete : { ...complete, ...UNTESTED })
}

export const removeAssetSource = (sources: Sources, id: string) => sources.filter(source => source.id !== id)

export const setAssetSourceEnabled = (sources: Sources, id: string, enabled: boolean) =>
  change(sources, id, { enabled })

export const markAssetSourceValidated = (sources: Sources, id: string, validation: SourceValidation) =>
  change(sources, id, { ...validation, lastValidatedAt: validation.lastValidatedAt ?? now() })
