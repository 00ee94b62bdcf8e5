import { appendFileSync } from 'node:fs'
import { Socket } from 'node:net'
import { join } from 'node:path'
import { updaterHandlers } from '#host/updater/updaterHandlers.ts'

/**
 * The program's own updater on Windows, without a window: it checks, downloads and installs what a made-up feed offers.
 * Each answer goes as a line into a file, since a pipe holds up Node under Wine.
 */
// Wine refuses this setting, and with it the whole connection.
Socket.prototype.setKeepAlive = function () {
  return this
}

const [programFolder, service, log] = process.argv.slice(2)
const shell = {
  programFolder,
  resourcesFolder: join(programFolder, 'resources'),
  send: () => Promise.resolve(),
  // It ends by itself after the last answer.
  quit: () => Promise.resolve(),
}
// An open window keeps the program alive while it waits.
setInterval(() => undefined, 1000)
const handlers = updaterHandlers({ shell }, service)
for (const channel of ['updater:check', 'updater:download', 'updater:install']) {
  const answer = await handlers[channel]()
  appendFileSync(log, `${JSON.stringify({ channel, ...answer })}\n`)
  if (!answer.ok) break
}
process.exit()
