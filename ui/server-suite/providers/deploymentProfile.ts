import { localStore } from '#ui/data/localStore.ts'
import { readStoredObject } from '#ui/data/storedObject.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { loadLauncherPaths } from '../folders/launcherPaths.ts'
import { filled } from '../folders/trustedRoots.ts'

const PROFILE_KEY = 'tm_deployment_profile'

export const DEPLOY_PROVIDER = { CITY_HALL: 'cityHall', DIRECT_BIN: 'directBin', MANUAL: 'manual' } as const

export type DeployProvider = (typeof DEPLOY_PROVIDER)[keyof typeof DEPLOY_PROVIDER]

export const PROVIDER_LABELS: Readonly<Record<DeployProvider, string>> = {
  cityHall: 'City Hall (Recommended)',
  directBin: 'Direct Ourodev / Bin Server (Advanced)',
  manual: 'Manual Export Only',
}

/** How the user's creations are meant to reach a server. Only the Deployment Setup page reads it. */
export interface DeploymentProfile {
  schemaVersion: 1
  activeProvider: DeployProvider
  cityHall: {
    folder: string
    contentToDeploy: string
    /** The folder last taken from City Hall's own settings. */
    autoDetectedContent: string
  }
  directBin: { binFolder: string; clientDeployRoot: string; serverDeployRoot: string }
  /** This folder is also the one that is staged for City Hall. */
  manual: { creationsRoot: string }
  /** Empty before the first save. */
  updatedAt: string
}

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

const isProvider = (value: unknown): value is DeployProvider => Object.values<unknown>(DEPLOY_PROVIDER).includes(value)

/** Reads any value as a profile. */
export function normalizeDeploymentProfile(value: unknown): DeploymentProfile {
  const { activeProvider, updatedAt, ...providers } = fieldsOf(value)
  const cityHall = fieldsOf(providers.cityHall)
  const directBin = fieldsOf(providers.directBin)
  const manual = fieldsOf(providers.manual)
  return {
    schemaVersion: 1,
    activeProvider: isProvider(activeProvider) ? activeProvider : 'manual',
    cityHall: {
      folder: trimmed(cityHall.folder),
      contentToDeploy: trimmed(cityHall.contentToDeploy),
      autoDetectedContent: trimmed(cityHall.autoDetectedContent),
    },
    directBin: {
      binFolder: trimmed(directBin.binFolder),
      clientDeployRoot: trimmed(directBin.clientDeployRoot),
      serverDeployRoot: trimmed(directBin.serverDeployRoot),
    },
    manual: { creationsRoot: trimmed(manual.creationsRoot) },
    updatedAt: trimmed(updatedAt),
  }
}

export const loadDeploymentProfile = () => normalizeDeploymentProfile(readStoredObject(PROFILE_KEY))

/**
 * The profile that the page starts with. Before the first save, its creations folder is the one from the server's
 * setup.
 */
export function startDeploymentProfile(): DeploymentProfile {
  const profile = loadDeploymentProfile()
  return profile.updatedAt ? profile : { ...profile, manual: { creationsRoot: loadLauncherPaths().creationsRoot } }
}

/** Stores the profile. Throws when the storage refuses it. */
export const saveDeploymentProfile = (profile: DeploymentProfile) =>
  localStore.write(PROFILE_KEY, JSON.stringify(normalizeDeploymentProfile(profile)))

export const collectProfileRoots = ({ cityHall, directBin, manual }: DeploymentProfile) =>
  filled([
    cityHall.folder,
    cityHall.contentToDeploy,
    directBin.binFolder,
    directBin.clientDeployRoot,
    directBin.serverDeployRoot,
    manual.creationsRoot,
  ])

/** Fills in the folder from City Hall's own settings, unless the user has set one. */
export const withDetectedContent = (profile: DeploymentProfile, folder: string | undefined): DeploymentProfile =>
  folder && !profile.cityHall.contentToDeploy
    ? { ...profile, cityHall: { ...profile.cityHall, contentToDeploy: folder, autoDetectedContent: folder } }
    : profile
