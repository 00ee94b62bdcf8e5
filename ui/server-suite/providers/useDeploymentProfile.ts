/*
 * Holds the deployment profile while it is edited and carries requests about its folders to the
 * desktop host. Panels change the profile through update and read the answers from the state kept
 * here. Checks, scans and staging run through one helper that marks which work is going on. Where
 * there is no launcher, each request gets a substitute answer of the usual shape, so callers need
 * no separate case for a plain browser.
 */
import { useState } from 'react'
import type { BridgeResult } from '#bridge/call.ts'
import type { CityHallValidation, DirectBinValidation, StageResult } from '#bridge/launcherChannels.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import {
  collectProfileRoots,
  type DeploymentProfile,
  normalizeDeploymentProfile,
  saveDeploymentProfile,
  startDeploymentProfile,
  withDetectedContent,
} from './deploymentProfile.ts'

type Work = 'validate-direct-bin' | 'validate-city-hall' | 'scan' | 'stage'

/**
 * Has neither evidence nor a launchable field, so the panels show each item as missing and offer
 * no launch.
 */
const notHere = (message: string) => ({ ok: false as const, status: 'INCOMPLETE' as const, message })
const refused = (error: string) => ({ ok: false as const, error })

/** The profile that is being edited, and the host's latest checks of its folders. An edit doesn't clear them. */
export function useDeploymentProfile() {
  // Passed uncalled, so that React reads the storage for the first render alone.
  const [profile, update] = useState(startDeploymentProfile)
  const [lastSavedAt, setLastSavedAt] = useState(profile.updatedAt)
  const [busy, setBusy] = useState<Work | ''>('')
  const [directBinValidation, setDirectBinValidation] = useState<DirectBinValidation>()
  const [cityHallValidation, setCityHallValidation] = useState<CityHallValidation>()
  const [stagingResult, setStagingResult] = useState<BridgeResult<StageResult>>()
  // Worked out anew on each render, so requests carry folders that are edited but not yet saved.
  const trustedRoots = collectProfileRoots(profile)

  // Returns the answer of ask unchanged. The finally block clears the mark even when the request
  // rejects; otherwise the button would go on showing work.
  async function during<Answer>(work: Work, ask: () => Promise<Answer>): Promise<Answer> {
    setBusy(work)
    try {
      return await ask()
    } finally {
      setBusy('')
    }
  }

  return {
    profile,
    update,
    busy,
    lastSavedAt,
    directBinValidation,
    cityHallValidation,
    stagingResult,

    setActiveProvider: (activeProvider: DeploymentProfile['activeProvider']) => update({ ...profile, activeProvider }),

    /** Throws when the storage refuses the profile. */
    save: () => {
      // Normalizing trims the folders, so ' D:\\bin ' becomes 'D:\\bin' in the storage and in the
      // field.
      const saved = normalizeDeploymentProfile({ ...profile, updatedAt: new Date().toISOString() })
      // Comes before the state changes: if it throws, the page keeps the edits and the earlier
      // save time.
      saveDeploymentProfile(saved)
      update(saved)
      setLastSavedAt(saved.updatedAt)
    },

    /** Returns null when the user picks no folder, and in a plain browser. */
    browseFor: async (defaultPath: string) => (await launcherApi()?.pickDirectory({ defaultPath })) ?? null,

    validateDirectBin: (binFolder: string) =>
      during('validate-direct-bin', async () => {
        const answer = await launcherApi()?.validateDirectBin({ binFolder, trustedRoots })
        setDirectBinValidation(answer ?? notHere('Desktop app required to validate a bin folder.'))
      }),

    validateCityHall: (cityHallFolder: string) =>
      during('validate-city-hall', async () => {
        const answer = await launcherApi()?.validateCityHall({ cityHallFolder, trustedRoots })
        setCityHallValidation(answer ?? notHere('Desktop app required to validate City Hall.'))
        // Uses the updater form because the user may have typed while the host was checking. The
        // detected folder goes in only if the field is still empty by then.
        update(current => withDetectedContent(current, answer?.contentToDeploy))
      }),

    scanForProviders: (rootPath: string) =>
      during('scan', async () => (await launcherApi()?.scanForProviders({ rootPath })) ?? refused('Scan failed.')),

    stageToCityHall: () =>
      during('stage', async () => {
        const { manual, cityHall } = profile
        // The source is the manual provider's folder, whichever provider is active.
        const folders = { sourceRoot: manual.creationsRoot, destRoot: cityHall.contentToDeploy, trustedRoots }
        const answer = await launcherApi()?.stageToContentToDeploy(folders)
        const result = answer ?? refused('Desktop app required to stage files.')
        setStagingResult(result)
        return result
      }),

    launchCityHall: async (executablePath: string) =>
      (await launcherApi()?.launchCityHall({ executablePath, trustedRoots })) ?? refused('Desktop app required.'),
  }
}

/**
 * Derived from the hook, so a member added to its result reaches the panels' types by itself.
 */
export type ProfileEditing = ReturnType<typeof useDeploymentProfile>
