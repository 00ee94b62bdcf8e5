/*
 * Answers the page's updater calls and holds the one current state. The feed and key come from the
 * program's own package.json; without a feed there is no client. Events from the client pass
 * through `stateAfter`, and each result is stored and sent to the page. A packaged program also
 * tidies old versions and runs a first check by itself.
 */
import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { HandlersOf } from '#bridge/call.ts'
import type { UpdaterChannels, UpdaterState } from '#bridge/updaterChannels.ts'
import { answer, readPayload, readText } from '../answer.ts'
import type { HostServices } from '../services.ts'
import { installUpdate, startAgain } from './installUpdate.ts'
import { RELEASE_SERVICE } from './releases.ts'
import { tidyInstallation, updateFolderOf } from './tidyInstallation.ts'
import { createUpdateClient } from './updateClient.ts'
import { resolveUpdateFeed } from './updateFeed.ts'
import { UNCONFIGURED, firstState, stateAfter } from './updateState.ts'

const FIRST_CHECK_MS = 5000

/**
 * A missing or broken package.json counts as an empty description, which ends in the state
 * 'unconfigured' instead of a failed start.
 */
function readDescription(programFolder: string) {
  try {
    return readPayload(JSON.parse(readFileSync(join(programFolder, 'package.json'), 'utf8')))
  } catch {
    return {}
  }
}

export function updaterHandlers({ shell }: HostServices, service = RELEASE_SERVICE): HandlersOf<UpdaterChannels> {
  const isPackaged = shell.resourcesFolder !== undefined
  const installFolder = dirname(shell.programFolder)
  const description = readDescription(shell.programFolder)
  const feed = resolveUpdateFeed(description)
  let state = firstState(feed !== undefined)

  function change(next: UpdaterState) {
    // Stored before it is sent, so a status request made in reply sees the same state.
    state = next
    void shell.send('updater:status', state)
  }

  const client =
    feed &&
    createUpdateClient({
      feed,
      releaseKey: readText(readPayload(description.tessmark).releaseKey),
      service,
      version: readText(description.version),
      folder: updateFolderOf(installFolder),
      install: installer => installUpdate(installer, installFolder),
      tell: event => change(stateAfter(state, event)),
    })

  function readyClient() {
    if (!isPackaged) throw new Error('Updater is only available in packaged builds.')
    if (!client) throw new Error('Update source not configured.')
    return client
  }

  async function check() {
    // Sent before `readyClient` throws, so the page shows the reason as a state too.
    if (isPackaged && !client) change(UNCONFIGURED)
    const release = await readyClient().check()
    return { updateInfo: release ? { version: release.version, releaseDate: release.releaseDate } : null }
  }

  async function install() {
    // A failed installation throws here, and the running program neither restarts nor quits.
    await readyClient().install()
    startAgain(installFolder)
    void shell.quit()
  }

  if (isPackaged) {
    tidyInstallation(shell.programFolder).catch((error: unknown) => {
      console.error('[DEBUG_LOG] Old versions could not be removed:', error)
    })
    // The timer is unreferenced so that it can't keep the process alive. Nobody awaits this check,
    // so its rejection is swallowed.
    setTimeout(() => client?.check().catch(() => undefined), FIRST_CHECK_MS).unref()
  }

  return {
    'updater:check': answer(check, 'Check failed.'),
    'updater:download': answer(() => readyClient().download(), 'Download failed.'),
    'updater:install': answer(install, 'Install failed.'),
    'updater:get-status': () => Promise.resolve(state),
  }
}
