import { join } from 'node:path'
import { isThere } from '../isThere.ts'
import { ownCommandFile } from '../ownCommandFile.ts'
import type { Workspace } from '../workspace.ts'

/** Lists what a deploy needs but can't find, each with what to do about it. */
export function findGaps({ ouroRoot, binRoot, areas }: Workspace, binnerCommand: string): string[] {
  const needs: [isMet: boolean, gap: string][] = [
    [
      isThere(join(binRoot, 'bin')),
      `There is no folder ${join(binRoot, 'bin')}. Is your Ouroboros folder the right one?`,
    ],
    [isThere(areas.server) || isThere(areas.client), `There is neither a Server nor a Client folder in ${ouroRoot}.`],
    [
      binnerCommand !== '',
      `How your binner is started isn't known yet. Write its command, as one line, into ${ownCommandFile()}.`,
    ],
    [
      !binnerCommand.toLowerCase().includes(ouroRoot.toLowerCase()),
      `The binner is tried on a copy of your server, but its command names the server itself. Write %BINROOT% for ${binRoot} in ${ownCommandFile()}.`,
    ],
  ]
  return needs.filter(([isMet]) => !isMet).map(([, gap]) => gap)
}
