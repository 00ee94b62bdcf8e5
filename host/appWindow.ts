/*
 * Opens the main window and connects what happens in it to the host's services. createWindow logs
 * which address is used, then hands the shell the window's settings together with the callbacks
 * that windowEvents builds. The handler for the page's calls comes as a promise, so the window can
 * open before it is ready.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { HostNotice } from '#bridge/hostNotice.ts'
import { messageOf } from './answer.ts'
import type { HostServices } from './services.ts'
import { PAGE_ADDRESS } from './shell/pageAddress.ts'
import type { LeavingSource, WindowEvents } from './shell/shell.ts'

export interface StartSettings {
  version: string
  developmentAddress: string | undefined
}

/**
 * The first name that exists wins, so Windows prefers the .ico and falls back to the .png. The
 * result is undefined when there is neither.
 */
function windowIcon(programFolder: string): string | undefined {
  const names = process.platform === 'win32' ? ['icon.ico', 'icon.png'] : ['icon.png']
  return names.map(name => join(programFolder, 'buildResources', name)).find(existsSync)
}

function windowEvents({ security, shell }: HostServices, handleCall: Promise<WindowEvents['call']>): WindowEvents {
  const leaving = async (address: string, source: LeavingSource) => {
    // The caller drops this promise, so a failure must be caught here or it would be an unhandled
    // rejection.
    try {
      await security.openSafeExternalUrl(address, source)
    } catch (error) {
      console.error('[DEBUG_LOG] Failed to open safe external URL', error)
    }
  }
  return {
    // Calls that come early wait here for the handler. If its promise rejects, each call rejects
    // too.
    call: async (channel, input) => (await handleCall)(channel, input),
    leaving: (address, source) => void leaving(address, source),
    permissionRefused: permission => console.warn(`[SECURITY] Denied permission request: ${permission}`),
    recordsAtRisk: fault => {
      // Without a fault the text is null, and the notice is still sent.
      const notice: HostNotice = { about: 'records', text: fault ? messageOf(fault, 'The disk failed.') : null }
      void shell.send('host:notice', notice)
    },
    loadFailed: error => console.error(`[DEBUG_LOG] Failed to load URL: ${error}`),
    closed: () => void shell.quit(),
  }
}

/** Opens the one main window. If its page does not load, this is only logged. */
export async function createWindow(
  services: HostServices,
  handleCall: Promise<WindowEvents['call']>,
  settings: StartSettings,
) {
  const { shell, flavor } = services
  const { developmentAddress, version } = settings
  if (developmentAddress) console.log(`[DEBUG_LOG] Loading dev URL: ${developmentAddress}`)
  else console.log(`[DEBUG_LOG] Loading production build: ${PAGE_ADDRESS}`)

  await shell.openWindow(
    {
      title: 'Tessmark',
      width: 1400,
      height: 900,
      minWidth: 1100,
      minHeight: 700,
      background: '#000000',
      icon: windowIcon(shell.programFolder),
      version,
      flavor,
      developmentAddress,
    },
    windowEvents(services, handleCall),
  )
}
