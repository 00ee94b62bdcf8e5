import { join } from 'node:path'
import { messageOf } from '../answer.ts'
import { compareVersions } from './compareVersions.ts'
import { checkInstaller, downloadInstaller } from './downloadInstaller.ts'
import { type Release, findNewestRelease } from './releases.ts'
import type { UpdateFeed } from './updateFeed.ts'
import type { UpdateEvent } from './updateState.ts'

interface UpdateSettings {
  feed: UpdateFeed
  /** The public half of the key that releases are signed with. */
  releaseKey: string
  /** The address of the service that has the feed. */
  service: string
  /** The version that runs. */
  version: string
  /** Where the installer of a new version is kept. */
  folder: string
  /** Runs a checked installer to its end. */
  install: (installer: string) => Promise<void>
  tell: (event: UpdateEvent) => void
}

/** Finds, downloads and installs releases. Everything that happens is reported as an event, including failures. */
export function createUpdateClient({ feed, releaseKey, service, version, folder, install, tell }: UpdateSettings) {
  const installer = join(folder, 'Tessmark-Setup.exe')
  let newer: Release | undefined
  let downloaded: Release | undefined

  /** Makes work run only once at a time. Calls while it runs get the result of the same run. */
  function once<Result>(work: () => Promise<Result>): { run: () => Promise<Result>; isRunning: () => boolean } {
    let running: Promise<Result> | undefined
    async function toldWork() {
      try {
        return await work()
      } catch (error) {
        tell({ kind: 'failed', message: messageOf(error, '') })
        throw error
      } finally {
        running = undefined
      }
    }
    return { run: () => (running ??= toldWork()), isRunning: () => running !== undefined }
  }

  const checking = once(async () => {
    tell({ kind: 'checking' })
    const release = await findNewestRelease(feed, releaseKey, service)
    newer = compareVersions(release.version, version) > 0 ? release : undefined
    tell({ kind: newer ? 'available' : 'none', version: release.version })
    return release
  })

  const downloading = once(async () => {
    const release = newer
    if (!release) throw new Error('There is no update to download. Check for one first.')
    const { size } = release.installer
    tell({ kind: 'progress', progress: { percent: 0, transferred: 0, total: size } })
    await downloadInstaller(release.installer, installer, progress => tell({ kind: 'progress', progress }))
    downloaded = release
    tell({ kind: 'downloaded', version: release.version })
  })

  const installing = once(async () => {
    if (!downloaded) throw new Error('There is no update to install. Download one first.')
    await checkInstaller(downloaded.installer, installer)
    await install(installer)
  })

  return {
    /** Returns the newest release. During a download it doesn't check again, because that is about the same release. */
    check: async (): Promise<Release | undefined> => (downloading.isRunning() ? newer : checking.run()),
    download: downloading.run,
    install: installing.run,
  }
}
