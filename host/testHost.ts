import { mkdirSync, mkdtempSync, realpathSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { onTestFinished } from 'vitest'
import type { Flavor } from '#bridge/flavor.ts'
import { createHandlers } from './handlers.ts'
import { createHostSecurity } from './hostSecurity.ts'
import { realPathOf } from './realPath.ts'
import type { Shell } from './shell/shell.ts'

export interface SentEvent {
  event: string
  data: unknown
}

/**
 * Creates a host on real files in a temporary folder. Only the desktop is replaced, by one that notes what it is asked
 * for.
 */
export function createTestHost(flavor: Flavor = 'public') {
  const folder = realpathSync(mkdtempSync(join(tmpdir(), 'tessmark-host-')))
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }))
  /** Where the program was started: approved, and the page may write there. */
  const programFolder = join(folder, 'program')
  /** The program's own files, which the page may only read. */
  const installedFolder = join(folder, 'installed')
  const userDataFolder = join(folder, 'user-data')
  for (const made of [programFolder, installedFolder, userDataFolder]) mkdirSync(made)

  const events: SentEvent[] = []
  const opened: string[] = []
  /** What the user picks in the next dialogs. */
  const picks: string[] = []
  const pick = () => Promise.resolve(picks.shift() ?? null)
  const note = (path: string) => {
    opened.push(path)
    return Promise.resolve()
  }

  const shell: Shell = {
    userDataFolder,
    programFolder: installedFolder,
    resourcesFolder: undefined,
    openWindow: () => Promise.resolve(),
    send: async (event, data) => void events.push({ event, data }),
    chooseFolder: pick,
    chooseFile: pick,
    giveFile: note,
    openPath: path => note(path).then(() => ''),
    revealFile: note,
    openLink: note,
    quit: () => Promise.resolve(),
  }
  const security = createHostSecurity(shell, {
    platform: process.platform,
    workingFolder: programFolder,
    realPath: realPathOf,
  })

  return {
    folder,
    programFolder,
    installedFolder,
    userDataFolder,
    events,
    opened,
    picks,
    security,
    shell,
    handlers: createHandlers({ shell, flavor, security }),

    /** Makes files with their folders; a name that ends with a slash makes an empty folder. */
    write: (files: Readonly<Record<string, string>>) => {
      for (const [name, text] of Object.entries(files)) {
        const path = join(folder, name)
        mkdirSync(name.endsWith('/') ? path : dirname(path), { recursive: true })
        if (!name.endsWith('/')) writeFileSync(path, text)
      }
    },
  }
}
