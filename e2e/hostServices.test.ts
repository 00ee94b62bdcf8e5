/*
 * Checks the services that the host offers the page through tessmarkBridge, by calling them inside
 * the page and comparing their answers with the files and processes found on this side. One test
 * goes through profile folders, archive entries, issues and batch files in a single running
 * program. The other starts its own program, because it has to end it while a batch file still
 * runs. Both server tests share one small script, which is steered by files placed in its folder.
 */
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { deflateSync } from 'node:zlib'
import { addBatchFile } from '#host/madeUpPrograms.ts'
import { type Program, expect, makeFolder, startProgram, test } from './program.ts'

/**
 * Prints one line, then waits until a file called First exists before it prints the next, and
 * likewise for Second. A test can thus hold it at either point. The paths are relative, so it must
 * run in its own folder.
 */
const SERVER = `import { existsSync, writeFileSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'
writeFileSync('pid', process.pid + '\\n')
for (const map of ['First', 'Second']) {
  console.log(map + ' ready')
  while (!existsSync(map)) await wait(20)
}
await wait(60_000)
`

/**
 * The folder name holds spaces, brackets and an ampersand, which a Windows command line treats
 * specially unless they are quoted. Nothing starts until the returned run is called.
 */
function addServer(program: Program) {
  const folder = join(program.folder, 'Games (x86) & more')
  const path = join(folder, 'startup_server.bat')
  mkdirSync(folder)
  addBatchFile(path, SERVER)
  const run = () =>
    program.page.evaluate(batch => tessmarkBridge?.launcher.runBatchFile(batch), { path, trustedRoots: [folder] })
  return { folder, run }
}

async function writeProfile({ page, folder, desktop }: Program) {
  const folderPath = join(folder, 'profile')
  mkdirSync(folderPath)
  // The choice has to be set before the page asks for a folder, since chooseFolder answers with
  // it.
  desktop.choose(folderPath)
  const answers = await page.evaluate(async () => {
    const { serverContent } = tessmarkBridge ?? {}
    const picked = await serverContent?.chooseFolder()
    const profile = { folderPath: (picked?.ok && picked.folderPath) || '' }
    // The calls run one after another, so the listing comes after the file it must contain. The
    // changes folder is not made beforehand; writing one.json has to create it. The name Été shows
    // that letters outside ASCII survive the trip.
    return [
      picked,
      await serverContent?.writeJson({ ...profile, relPath: 'profile.json', data: { name: 'Été' } }),
      await serverContent?.writeJson({ ...profile, relPath: 'changes/one.json', data: {} }),
      await serverContent?.listJson({ ...profile, dirPath: 'changes' }),
    ]
  })
  expect(answers).toEqual([{ ok: true, folderPath }, { ok: true }, { ok: true }, { ok: true, fileNames: ['one.json'] }])
  expect(JSON.parse(readFileSync(join(folderPath, 'profile.json'), 'utf8'))).toEqual({ name: 'Été' })
}

async function readArchiveEntry({ page, folder }: Program) {
  const text = 'Power Sample\n'.repeat(50_000)
  const packed = deflateSync(text)
  const piggPath = join(folder, 'sample.pigg')
  writeFileSync(piggPath, Buffer.concat([Buffer.from('head'), packed]))
  // The four bytes of "head" stand before the packed data, so the entry starts at offset 4. The
  // text is 13 characters repeated 50,000 times, which is 650,000 bytes, as each character takes
  // one.
  const entry = { piggPath, offset: 4, storedSize: packed.length, uncompressedSize: text.length }
  const answer = await page.evaluate(async wanted => {
    const { assetViewer } = tessmarkBridge ?? {}
    await assetViewer?.validateSourcePath({ path: wanted.piggPath, requiredExtensions: ['.pigg'] })
    return assetViewer?.readPiggEntryBase64(wanted)
  }, entry)
  expect(answer).toEqual({ ok: true, data: Buffer.from(text).toString('base64') })
}

async function fileIssue({ page }: Program) {
  const answer = await page.evaluate(() =>
    tessmarkBridge?.supportHub.writeIssue({
      issue: { title: 'No bins' },
      attachments: [{ fileName: 'log.txt', dataBase64: btoa('binning') }],
    }),
  )
  const issueFolder = answer?.ok ? answer.issueFolder : ''
  expect(readFileSync(join(issueFolder, 'issue.md'), 'utf8')).toContain('# No bins')
  expect(readFileSync(join(issueFolder, 'attachments', 'log.txt'), 'utf8')).toBe('binning')
}

async function runAndStopServer(program: Program) {
  const { page } = program
  const { folder, run } = addServer(program)
  // The listeners must be in place before the server runs, or its start would be missed. The array
  // stays in the page, and each call of events fetches a fresh copy of it.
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
  // The server is still waiting for the file First here, so this line can only have arrived while
  // it was running.
  await expect.poll(events).toEqual(['started startup_server', 'First ready\n'])
  writeFileSync(join(folder, 'First'), '')
  await expect.poll(events).toEqual(['started startup_server', 'First ready\n', 'Second ready\n'])
  // Lets the server go on into its wait of a minute, so it is still alive when it is stopped. Its
  // exit code is then null instead of a number.
  writeFileSync(join(folder, 'Second'), '')

  const processId = answer?.ok ? answer.processId : ''
  const stopped = await page.evaluate(id => tessmarkBridge?.launcher.killProcess({ processId: id }), processId)
  expect(stopped).toEqual({ ok: true })
  await expect.poll(async () => (await events()).at(-1)).toBe('exited null')
  await page.evaluate(() => tessmarkBridge?.launcher.removeProcessListeners())
}

test('each service of the host answers the page', async ({ program }) => {
  await test.step('a profile folder is written and listed', () => writeProfile(program))
  await test.step('an archive entry is read', () => readArchiveEntry(program))
  await test.step('an issue is filed', () => fileIssue(program))
  await test.step('a server starts, its lines arrive as they are printed, and it stops', () =>
    runAndStopServer(program))
})

test('the program ends with its window while a batch file runs on', async () => {
  const program = await startProgram(makeFolder())
  const { folder, run } = addServer(program)
  await run()
  const pidFile = join(folder, 'pid')
  // The line break is written after the number, so finding it means that the process id is
  // complete.
  await expect.poll(() => existsSync(pidFile) && readFileSync(pidFile, 'utf8')).toMatch(/\d\n/)

  await program.stop()
  // This is a check as well as a cleanup: process.kill throws if no such process exists, so the
  // test fails if the server ended together with the program.
  process.kill(Number(readFileSync(pidFile, 'utf8')))
  rmSync(program.folder, { recursive: true })
})
