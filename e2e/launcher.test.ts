/*
 * Batch files are run through the bridge between page and program, with shell scripts in place of
 * the interpreter and the server. The server script and the test keep step through files in one
 * folder: the script writes its process id there, and goes on when a file with the name of a map
 * appears.
 */
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Program, expect, makeFolder, startProgram, test } from './program.ts'

/** Takes off the outermost quotes and runs the rest, as the real interpreter does. */
const INTERPRETER = `#!/bin/sh
command=\${4#\\"}
eval "exec \${command%\\"}"
`

/**
 * Each map is announced, then the script waits for its file. The final `exec` keeps the process
 * id, so the number in `pid` stays right to the end.
 */
const SERVER = `#!/bin/sh
echo $$ > pid
for map in Atlas Galaxy; do
  echo "$map ready"
  while [ ! -e "$map" ]; do sleep 0.02; done
done
exec sleep 60
`

function addBatchFile(program: Program) {
  // Spaces, brackets and an ampersand in the folder name put the quoting of the command line to
  // the test.
  const folder = join(program.folder, 'Games (x86) & more')
  const path = join(folder, 'startup_server.bat')
  mkdirSync(folder)
  writeFileSync(join(program.folder, 'bin', 'cmd.exe'), INTERPRETER, { mode: 0o755 })
  writeFileSync(path, SERVER, { mode: 0o755 })
  const run = () =>
    program.page.evaluate(batch => tessmarkBridge?.launcher.runBatchFile(batch), { path, trustedRoots: [folder] })
  return { folder, run }
}

test('a batch file is started from the page, its lines arrive as they are printed, and it is stopped', async ({
  page,
  program,
}) => {
  const { folder, run } = addBatchFile(program)
  // The handle keeps the list alive in the page, where the listeners go on adding to it; each
  // `jsonValue` call fetches its current state.
  const told = await page.evaluateHandle(() => {
    const events: string[] = []
    const { launcher } = tessmarkBridge ?? {}
    launcher?.onProcessStarted(({ name }) => events.push(`started ${name}`))
    launcher?.onProcessOutput(({ text }) => events.push(text))
    launcher?.onProcessExited(({ code }) => events.push(`exited ${code}`))
    return events
  })
  const events = () => told.jsonValue()

  const answer = await run()
  await expect.poll(events).toEqual(['started startup_server', 'Atlas ready\n'])
  // Galaxy cannot be printed before this file exists, so the previous check proves that the first
  // line arrived on its own.
  writeFileSync(join(folder, 'Atlas'), '')
  await expect.poll(events).toEqual(['started startup_server', 'Atlas ready\n', 'Galaxy ready\n'])
  writeFileSync(join(folder, 'Galaxy'), '')

  const processId = answer?.ok ? answer.processId : ''
  expect(await page.evaluate(id => tessmarkBridge?.launcher.killProcess({ processId: id }), processId)).toEqual({
    ok: true,
  })
  // A process ended by a signal has no exit code, hence null.
  await expect.poll(async () => (await events()).at(-1)).toBe('exited null')
  await page.evaluate(() => tessmarkBridge?.launcher.removeProcessListeners())
})

test('the program ends with its window while a batch file runs on', async () => {
  const program = await startProgram(makeFolder())
  const { folder, run } = addBatchFile(program)
  await run()
  const pidFile = join(folder, 'pid')
  await expect.poll(() => existsSync(pidFile) && readFileSync(pidFile, 'utf8')).toMatch(/\d\n/)

  await program.stop()
  // This also proves that the script is still running: `process.kill` throws when the process is
  // gone.
  process.kill(Number(readFileSync(pidFile, 'utf8')))
  rmSync(program.folder, { recursive: true })
})
