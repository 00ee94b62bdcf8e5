import { join } from 'node:path'
import { afterEach, expect, test, vi } from 'vitest'
import { addBatchFile, pathWithInterpreter } from '../madeUpPrograms.ts'
import { createTestHost } from '../testHost.ts'

// Real processes take their time on a busy machine.
vi.setConfig({ testTimeout: 30_000 })

afterEach(() => {
  vi.unstubAllEnvs()
  vi.useRealTimers()
})

function hostWithBatchFile(folder: string, script: string) {
  const host = createTestHost()
  host.write({ [`${folder}/`]: '' })
  vi.stubEnv('PATH', pathWithInterpreter(host.programFolder))

  const path = join(host.folder, folder, 'startup_server.bat')
  addBatchFile(path, script)
  const run = (args: unknown = []) =>
    host.handlers['launcher:run-batch-file']({ path, args, trustedRoots: [join(host.folder, folder)] })
  const textOf = (type: string) =>
    host.events
      .filter(({ event }) => event === 'launcher:process-output')
      .map(({ data }) => data as { type: string; text: string })
      .filter(chunk => chunk.type === type)
      .map(chunk => chunk.text)
      .join('')
  const exited = () => vi.waitFor(() => expect(host.events.at(-1)?.event).toBe('launcher:process-exited'), 20_000)
  return { host, path, run, textOf, exited }
}

test('a batch file runs in its own folder, whatever that is called, and is shown from start to end', async () => {
  const folder = "Games (x86) & echo 'owned'"
  const script = `console.log(process.cwd() + '|' + process.argv.slice(2).join(' '))
    process.stdout.write(Buffer.of(0xc3))
    await new Promise(resolve => setTimeout(resolve, 100))
    process.stdout.write(Buffer.of(0xa9, 0x0a))
    console.error('trouble')
    process.exitCode = 3`
  const { host, path, run, textOf, exited } = hostWithBatchFile(folder, script)

  const answer = await run([' -map ', 'Atlas Park'])
  await exited()

  const id = answer.ok ? answer.processId : ''
  expect(id).toMatch(/^\d{13}$/)
  expect(host.events[0]).toEqual({
    event: 'launcher:process-started',
    data: { id, name: 'startup_server', path, canCapture: true },
  })
  expect(textOf('stdout')).toBe(`${join(host.folder, folder)}|-map Atlas Park\né\n`)
  expect(textOf('stderr')).toBe('trouble\n')
  expect(host.events.at(-1)?.data).toEqual({ id, code: 3 })
})

test('a process is listed with its output until five seconds after its end', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const { host, run, exited } = hostWithBatchFile('server', "console.log('ready')")
  const list = async () => {
    const answer = await host.handlers['launcher:get-active-processes'](undefined)
    return answer.ok ? answer.processes : []
  }
  await run()
  await exited()
  expect(await list()).toMatchObject([
    { name: 'startup_server', output: [{ type: 'stdout', text: 'ready\n', timestamp: expect.any(Number) }] },
  ])
  vi.advanceTimersByTime(4900)
  expect(await list()).toHaveLength(1)
  vi.advanceTimersByTime(100)
  expect(await list()).toEqual([])
})

test('of a server that prints without end only the latest is kept', async () => {
  const { host, run, textOf, exited } = hostWithBatchFile('server', "console.log('x'.repeat(20_000_000) + 'latest')")
  await run()
  await exited()
  const answer = await host.handlers['launcher:get-active-processes'](undefined)
  const kept = answer.ok ? (answer.processes[0]?.output ?? []).map(({ text }) => text).join('') : ''
  expect(textOf('stdout')).toHaveLength(20_000_007)
  expect(kept.length).toBeLessThan(4_000_000)
  expect(kept.slice(-8)).toBe('xlatest\n')
})

test('the end is told after the last output, also when a program that was started prints it', async () => {
  const late = "setTimeout(() => console.log('late'), 200)"
  const script = `import { spawn } from 'node:child_process'
    spawn(process.execPath, ['-e', ${JSON.stringify(late)}], { stdio: 'inherit', detached: true, windowsHide: true }).unref()`
  const { textOf, run, exited } = hostWithBatchFile('server', script)
  await run()
  await exited()
  expect(textOf('stdout')).toBe('late\n')
})

test('a stopped process leaves the list at once and still reports its end', async () => {
  const { host, run, exited } = hostWithBatchFile('server', 'setTimeout(() => {}, 30_000)')
  const started = await run()
  const processId = started.ok ? started.processId : ''
  const stop = () => host.handlers['launcher:kill-process']({ processId })

  expect(await stop()).toEqual({ ok: true })
  expect(await stop()).toEqual({ ok: false, error: 'Process not found.' })
  await exited()
  expect(host.events.at(-1)?.data).toEqual({ id: processId, code: null })
})

// Windows always has one.
test.skipIf(process.platform === 'win32')(
  'an interpreter that does not start is told as output, without an end',
  async () => {
    const { host, run, textOf } = hostWithBatchFile('server', '')
    vi.stubEnv('PATH', join(host.folder, 'server'))
    expect(await run()).toMatchObject({ ok: true })
    await vi.waitFor(() =>
      expect(textOf('stderr')).toBe('Error: cmd.exe is not there. It may have been moved, renamed or deleted.\n'),
    )
    await new Promise(resolve => setTimeout(resolve, 50))
    expect(host.events.map(({ event }) => event)).toEqual(['launcher:process-started', 'launcher:process-output'])
  },
)

test('a shortcut is opened by the system and cannot be stopped', async () => {
  const host = createTestHost()
  host.write({ 'program/Startup_Server.LNK': '' })
  const path = join(host.programFolder, 'Startup_Server.LNK')
  const answer = await host.handlers['launcher:run-batch-file']({ path })
  const processId = answer.ok ? answer.processId : ''
  expect(host.opened).toEqual([path])
  expect(host.events).toEqual([
    { event: 'launcher:process-started', data: { id: processId, name: 'Startup_Server', path, canCapture: false } },
  ])
  expect(await host.handlers['launcher:kill-process']({ processId })).toEqual({
    ok: false,
    error: 'Process not found.',
  })
})

test.each([
  ['no path', { path: ' ' }, 'Batch file path is required.'],
  ['another program', { path: 'tool.bat' }, 'Launcher script is not on the trusted allowlist.'],
  ['an argument with syntax', { path: 'client.bat', args: ['a&b'] }, 'Launcher argument contains unsafe characters.'],
  ['a missing file', { path: 'client.bat' }, expect.stringContaining('is not there.')],
])('%s is refused and nothing starts', async (_, payload, error) => {
  const host = createTestHost()
  host.write({ 'program/tool.bat': '' })
  expect(await host.handlers['launcher:run-batch-file'](payload)).toEqual({ ok: false, error })
  expect(host.events).toEqual([])
})
