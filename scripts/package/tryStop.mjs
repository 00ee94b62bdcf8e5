import { existsSync } from 'node:fs'
import { dirname } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { endTree } from '#host/launcher/endTree.ts'
import { spawnOutliving } from '#host/launcher/spawnOutliving.ts'

/** Starts a batch file as the program does, and ends it with all that it has started once a certain file is there. */
const [batchFile, sign] = process.argv.slice(2)
// An open window keeps the program alive while it waits.
setInterval(() => undefined, 1000)
const child = spawnOutliving('cmd.exe', ['/d', '/s', '/c', `""${batchFile}""`], dirname(batchFile))
while (!existsSync(sign)) await wait(50)
await endTree(child)
process.exit()
