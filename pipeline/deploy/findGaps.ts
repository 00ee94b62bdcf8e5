import { appendFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { makeUserDataFolder } from '#host/shell/places.ts'
import { isThere } from '../isThere.ts'
import { ownCommandFile } from '../ownCommandFile.ts'
import type { Workspace } from '../workspace.ts'

/**
 * Creates an empty file for the binner's command if there is none. Explorer hides file extensions, so users who create it
 * there easily end up with `binner-command.txt.txt`.
 */
function createCommandFile(): void {
  makeUserDataFolder(dirname(ownCommandFile()))
  appendFileSync(ownCommandFile(), '')
}

/** Lists what a deploy needs but can't find, each with what to do about it. */
export function findGaps({ ouroRoot, binRoot, areas }: Workspace, binnerCommand: string): string[] {
  if (binnerCommand === '') createCommandFile()
  const needs: [isMet: boolean, gap: string][] = [
    [
      isThere(join(binRoot, 'bin')),
      `There is no folder ${join(binRoot, 'bin')}. Is your Ouroboros folder the right one?`,
    ],
    [isThere(areas.server) || isThere(areas.client), `There is neither a Server nor a Client folder in ${ouroRoot}.`],
    [
      binnerCommand !== '',
      `How your binner is started isn't known yet. Open ${ownCommandFile()} and write one line: what you would type to start it in the folder ${join(binRoot, 'bin')}. Server and client have a binner each? Name a batch file that starts both.`,
    ],
    [
      !binnerCommand.toLowerCase().includes(ouroRoot.toLowerCase()),
      `The binner is tried on a copy of your server, but its command names the server itself. Write %BINROOT% for ${binRoot} in ${ownCommandFile()}.`,
    ],
  ]
  return needs.filter(([isMet]) => !isMet).map(([, gap]) => gap)
}
