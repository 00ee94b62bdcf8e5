import { existsSync, readFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { messageOf } from './answer.ts'
import { createWindow } from './appWindow.ts'
import { decideFlavor } from './flavor.ts'
import { createHostSecurity } from './hostSecurity.ts'
import type { HostServices } from './services.ts'
import { createBrowserShell } from './shell/browserShell.ts'
import { becomeOnlyProgram } from './shell/oneProgram.ts'
import { makeUserDataFolder, userDataFolder } from './shell/places.ts'
import { leaveMessage } from './shell/windows/askWindows.ts'

/** The environment variable with the address of a development server. It turns on development mode. */
const DEVELOPMENT_SETTING = 'TESSMARK_DEV_ADDRESS'

/** Set by the build, as in the page, so that a public page never runs on a host with a developer's channels. */
declare const __TESSMARK_FLAVOR__: string

/** A terminal that has gone away must not take the program with it. */
for (const stream of [process.stdout, process.stderr]) stream.on('error', () => undefined)

const programFolder = resolve(import.meta.dirname, '..', '..')
/** Only a packaged program has this folder. */
const resourcesFolder = [join(programFolder, 'resources')].find(existsSync)

async function start() {
  const developmentAddress = process.env[DEVELOPMENT_SETTING] || undefined
  const description = JSON.parse(readFileSync(join(programFolder, 'package.json'), 'utf8'))
  const shell = createBrowserShell({
    programFolder,
    userDataFolder: userDataFolder(developmentAddress !== undefined),
    resourcesFolder,
  })

  makeUserDataFolder(shell.userDataFolder)
  if (!(await becomeOnlyProgram(shell.userDataFolder, () => shell.showWindow()))) {
    console.log('Tessmark is already open. Its window has been brought to the front.')
    return
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, () => void shell.quit())

  const flavor = decideFlavor(description, __TESSMARK_FLAVOR__ === 'public' ? 'public' : process.env.APP_FLAVOR)
  const services: HostServices = { shell, flavor, security: createHostSecurity(shell) }
  // The browser takes a while to start. Meanwhile the handlers of the page's calls are loaded.
  const answering = import('./handlers.ts').then(({ createHandlers, handleCall }) => {
    const handlers = createHandlers(services)
    return (channel: string, input: unknown) => handleCall(handlers, channel, input)
  })
  await Promise.all([
    createWindow(services, answering, { version: description.version, developmentAddress }),
    answering,
  ])
}

start().catch((error: unknown) => {
  const reason = messageOf(error, 'Tessmark could not start.')
  console.error(reason)
  process.exitCode = 1
  // Nobody sees what a program without a console prints.
  if (resourcesFolder) leaveMessage(reason)
})
