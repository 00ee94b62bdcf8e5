import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from './program.ts'

/** Takes off the outermost quotes and runs the rest, as the real interpreter does. */
const INTERPRETER = `#!/bin/sh
command=\${4#\\"}
eval "exec \${command%\\"}"
`

const SERVER = `#!/bin/sh
for map in Atlas Galaxy; do
  echo "$map ready"
  while [ ! -e "$map" ]; do sleep 0.02; done
done
exec sleep 60
`

test('a batch file is started from the page, its lines arrive as they are printed, and it is stopped', async ({
  page,
  program,
}) => {
  const folder = join(program.folder, 'Games (x86) & more')
  const path = join(folder, 'startup_server.bat')
  mkdirSync(folder)
  writeFileSync(join(program.folder, 'bin', 'cmd.exe'), INTERPRETER, { mode: 0o755 })
  writeFileSync(path, SERVER, { mode: 0o755 })

  const told = await page.evaluateHandle(() => {
    const events: string[] = []
    const { launcher } = tessmarkBridge ?? {}
    launcher?.onProcessStarted(({ name }) => events.push(`started ${name}`))
    launcher?.onProcessOutput(({ text }) => events.push(text))
    launcher?.onProcessExited(({ code }) => events.push(`exited ${code}`))
    return events
  })
  const events = () => told.jsonValue()

  const answer = await page.evaluate(batch => tessmarkBridge?.launcher.runBatchFile(batch), {
    path,
    trustedRoots: [folder],
  })
  await expect.poll(events).toEqual(['started startup_server', 'Atlas ready\n'])
  writeFileSync(join(folder, 'Atlas'), '')
  await expect.poll(events).toEqual(['started startup_server', 'Atlas ready\n', 'Galaxy ready\n'])
  writeFileSync(join(folder, 'Galaxy'), '')

  const processId = answer?.ok ? answer.processId : ''
  expect(await page.evaluate(id => tessmarkBridge?.launcher.killProcess({ processId: id }), processId)).toEqual({
    ok: true,
  })
  await expect.poll(async () => (await events()).at(-1)).toBe('exited null')
  await page.evaluate(() => tessmarkBridge?.launcher.removeProcessListeners())
})
