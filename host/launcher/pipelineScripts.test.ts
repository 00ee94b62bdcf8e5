/*
 * Runs the script channels from the payload to the answer, with real child processes. Small
 * made-up scripts take the place of the installed ones: the usual one prints its own arguments as
 * a JSON report, so a test can compare exactly what a handler passed on. Other tests swap in
 * scripts that fail or never end, or check that bad payloads are refused before a process starts.
 * The last one concerns removing folders from the quarantine.
 */
import { existsSync, symlinkSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import type { LauncherChannels } from '#bridge/launcherChannels.ts'
import { createTestHost } from '../testHost.ts'

// Real processes take their time on a busy machine.
vi.setConfig({ testTimeout: 30_000 })

/**
 * The names of those channels whose answer has an `exitCode`. The others map to `never`, which
 * vanishes from the union.
 */
type ScriptChannel = {
  [C in keyof LauncherChannels]: LauncherChannels[C] extends { gives: { exitCode?: unknown } } ? C : never
}[keyof LauncherChannels]

/**
 * Surrounds the report with what makes it hard to find: a block in braces that isn't JSON, and
 * text on stderr. The exit code 4 shows that it doesn't decide on success. `ok` turns false if the
 * loader has run before the script, which sets `loaded`.
 */
const REPORT = `const said = { ok: !globalThis.loaded, args: process.argv.slice(2) }
console.log('Power X\\n{\\n}')
console.error('binning')
console.log(JSON.stringify(said))
process.exitCode = 4
`

/**
 * Puts the same script under all four names, so each channel reports through it whichever one it
 * starts.
 */
function hostWithScripts(script = REPORT) {
  const host = createTestHost()
  const names = ['binner-readiness-harness', 'ourodev-binner-adapter', 'ourodev-bundle-hygiene']
  for (const name of [...names, 'tessmark-master-pipeline']) host.write({ [`installed/scripts/${name}.mjs`]: script })
  host.write({
    'installed/scripts/binner-readiness-loader.mjs': 'globalThis.loaded = true',
    'ouro/': '',
    'creations/': '',
  })
  const ouroRoot = join(host.folder, 'ouro')
  return {
    host,
    ouroRoot,
    creationsRoot: join(host.folder, 'creations'),
    backups: join(ouroRoot, 'i2401-bin-server-develop', 'backups'),
    trustedRoots: [host.folder],
    // Leaves the bare names such as `started`; `host.events` keeps the order in which they were
    // sent.
    eventNames: () => host.events.map(({ event }) => event.replace('launcher:process-', '')),
  }
}

test('every script gets its own arguments, and its report decides, not its exit code', async () => {
  const { host, ouroRoot, creationsRoot, backups, trustedRoots } = hostWithScripts()
  const backupDir = join(backups, 'monday')
  const mergeTool = join(host.installedFolder, 'Tessmark Merge Tool')
  const definitions = join(host.userDataFolder, 'definitions')
  // Each entry adds its payload to the common `ouroRoot` and `trustedRoots`. Some details matter:
  // quotes and spaces around paths are removed, a missing `mergeTool` becomes the bundled one, and
  // `--json` among the `seen` values is dropped instead of being passed on. An empty `clientRoot`
  // is still passed as an empty argument, while an absent one adds nothing.
  const runs: [channel: ScriptChannel, payload: object, args: string[]][] = [
    [
      'launcher:run-readiness-harness',
      { suite: ' powers, npc ', clientRoot: creationsRoot },
      ['--suite', 'powers, npc', '--json', '--ouro-root', ouroRoot, '--client-root', creationsRoot],
    ],
    ['launcher:get-ourodev-patch-status', {}, ['--mode', 'patch-status', '--ouro-root', ouroRoot, '--json']],
    ['launcher:prepare-ourodev-workspace', {}, ['--prepare', '--ouro-root', ouroRoot, '--json']],
    [
      'launcher:run-master-pipeline',
      { creationsRoot: `"${creationsRoot}" ` },
      ['--creations-root', creationsRoot, '--ouro-root', ouroRoot, '--merge-tool', mergeTool, '--json'],
    ],
    [
      'launcher:run-master-pipeline',
      { creationsRoot, mergeTool, moved: 'no', gone: 'take-out', seen: ['a1', '--json', 'b2'] },
      [
        '--creations-root',
        creationsRoot,
        '--ouro-root',
        ouroRoot,
        '--merge-tool',
        mergeTool,
        '--moved',
        'no',
        '--gone',
        'take-out',
        '--seen',
        'a1',
        '--seen',
        'b2',
        '--json',
      ],
    ],
    [
      'launcher:take-definitions',
      { folder: `"${ouroRoot}"`, into: creationsRoot },
      ['--mode', 'take-definitions', '--ouro-root', ouroRoot, '--into', definitions, '--json'],
    ],
    [
      'launcher:take-definitions',
      { folder: ouroRoot, clientRoot: '' },
      ['--mode', 'take-definitions', '--ouro-root', ouroRoot, '--client-root', '', '--into', definitions, '--json'],
    ],
    [
      'launcher:rollback-deploy',
      { backupDir },
      ['--mode', 'rollback', '--ouro-root', ouroRoot, '--backup-dir', backupDir, '--json'],
    ],
    [
      'launcher:rollback-deploy',
      { backupDir, clientRoot: '', changed: 'ask' },
      `--mode|rollback|--ouro-root|${ouroRoot}|--client-root||--backup-dir|${backupDir}|--changed|ask|--json`.split(
        '|',
      ),
    ],
  ]
  await Promise.all(
    runs.map(async ([channel, payload, args]) => {
      // `result` is taken out because its arguments differ for each run; the rest must be the same
      // for all.
      const { result, ...rest } = await host.handlers[channel]({ ouroRoot, trustedRoots, ...payload })
      expect(rest, channel).toEqual({ ok: true, exitCode: 4, stderr: 'binning\n' })
      expect(result?.args, channel).toEqual(args)
    }),
  )
})

test('the harness runs behind its loader, is shown live, and needs no folder', async () => {
  const { host, eventNames } = hostWithScripts()
  const answer = await host.handlers['launcher:run-readiness-harness'](undefined)
  // The answer is ok although the report says `ok: false`, which here only proves that the loader
  // ran first.
  expect(answer).toMatchObject({ ok: true, result: { ok: false, args: ['--suite', 'all', '--json'] } })
  // Output may arrive in one piece or several, so repeated names are dropped before comparing.
  expect([...new Set(eventNames())]).toEqual(['started', 'output', 'exited'])
  expect(host.events.at(0)?.data).toMatchObject({ name: 'readiness-harness', canCapture: true })
})

test('a script without a report failed, and says why on its own', async () => {
  const { host, ouroRoot, trustedRoots } = hostWithScripts('console.error("no bins"); process.exit(2)')
  const answer = await host.handlers['launcher:prepare-ourodev-workspace']({ ouroRoot, trustedRoots })
  // Without a report, `result` is null, and the script's stderr is what remains to explain the
  // failure.
  expect(answer).toEqual({ ok: false, exitCode: 2, result: null, stderr: 'no bins\n' })
})

test('a pipeline that is stopped has failed, whatever it reported before, and is taken back', async () => {
  const { host, ouroRoot, creationsRoot, trustedRoots } = hostWithScripts(
    'console.log(JSON.stringify({ ok: true })); setInterval(() => {}, 1000)',
  )
  // Only the adapter gets the reporting script again. It runs after the stop, and with the endless
  // script the answer would never come.
  host.write({ 'installed/scripts/ourodev-binner-adapter.mjs': REPORT })
  const answer = host.handlers['launcher:run-master-pipeline']({ ouroRoot, creationsRoot, trustedRoots })
  // Stopping must wait until the pipeline's own `ok: true` has arrived; otherwise the test
  // wouldn't show that this report no longer counts.
  await vi.waitFor(() => expect(host.events.at(-1)?.event).toBe('launcher:process-output'), 20_000)

  const listed = await host.handlers['launcher:get-active-processes'](undefined)
  const [pipeline] = listed.ok ? listed.processes : []
  expect(pipeline).toMatchObject({
    id: expect.stringMatching(/^master-pipeline-\d{13}$/),
    name: 'Tessmark Master Pipeline',
    output: [{ type: 'stdout', text: '{"ok":true}\n' }],
  })
  await host.handlers['launcher:kill-process']({ processId: pipeline?.id })
  const args = ['--mode', 'after-stop', '--ouro-root', ouroRoot, '--last-backup', '', '--json']
  // `result` now holds the adapter's report from its `after-stop` run, not the pipeline's. The
  // exit code is null because the pipeline was stopped, and `--last-backup` is empty, as the
  // output named no backup.
  expect(await answer).toEqual({ ok: false, exitCode: null, result: { ok: true, args }, stderr: '' })
  // The pipeline's exit remains the last event, so the adapter's run adds none after it.
  expect(host.events.at(-1)).toEqual({ event: 'launcher:process-exited', data: { id: pipeline?.id, code: null } })
})

test('refusals come before anything starts', async () => {
  const { host, ouroRoot, creationsRoot, backups, trustedRoots } = hostWithScripts()
  const sound = { ouroRoot, creationsRoot, trustedRoots }
  const refusal = async (channel: ScriptChannel, payload: object) => (await host.handlers[channel](payload)).error

  expect(await refusal('launcher:run-readiness-harness', { suite: 'powers;npc' })).toBe(
    'Invalid readiness harness suite selection.',
  )
  expect(await refusal('launcher:run-readiness-harness', { deployCommand: 'deploy.bat' })).toBe(
    'Custom binner/deploy commands must be run from the trusted local CLI, not renderer IPC.',
  )
  expect(await refusal('launcher:get-ourodev-patch-status', { ouroRoot: '/elsewhere' })).toBe(
    'Path is outside approved roots for ourodev-patch-status-root.',
  )
  // Two quotes with nothing between them count as an empty path.
  expect(await refusal('launcher:run-master-pipeline', { ...sound, ouroRoot: '""' })).toBe(
    'Custom Creations and Ouroboros folders are required.',
  )
  // The backups folder itself is refused; only something inside it can be rolled back to.
  expect(await refusal('launcher:rollback-deploy', { ...sound, backupDir: backups })).toBe(
    'Deploy backup must be inside the configured Ourodev backups folder.',
  )
  // Had one of these calls started a process that is shown live, its `started` event would be
  // here.
  expect(host.events).toEqual([])
})

test('only what truly lies in the quarantine is removed', async () => {
  const { host, ouroRoot, trustedRoots } = hostWithScripts()
  const quarantine = 'ouro/i2401-bin-server-develop/_tessmark-quarantine'
  host.write({ [`${quarantine}/monday/old.bin`]: '', 'ouro/Server/data/keep.txt': '' })
  // A link inside the quarantine that leads out of it. Windows lets ordinary users make junctions,
  // unlike symbolic links, and other systems ignore the type.
  symlinkSync(join(ouroRoot, 'Server'), join(host.folder, quarantine, 'link'), 'junction')
  const clear = (folder: string) =>
    host.handlers['launcher:clear-quarantine']({ ouroRoot, quarantineRoot: join(host.folder, folder), trustedRoots })

  const refusal = { ok: false, error: 'Quarantine folder must be inside the configured Tessmark quarantine root.' }
  // Refused are the quarantine root itself, a folder outside it, the link, and a folder reached
  // through the link. The last two look right by their text alone, so the check must follow links.
  for (const folder of [quarantine, 'ouro/Server', `${quarantine}/link`, `${quarantine}/link/data`]) {
    expect(await clear(folder)).toEqual(refusal)
  }
  expect(existsSync(join(ouroRoot, 'Server/data/keep.txt'))).toBe(true)

  const monday = { ok: true, path: join(host.folder, quarantine, 'monday') }
  expect(await clear(`${quarantine}/monday`)).toEqual(monday)
  expect(existsSync(monday.path)).toBe(false)
  // Removing what is already gone succeeds with the same answer, so a repeated request does no
  // harm.
  expect(await clear(`${quarantine}/monday`)).toEqual(monday)
})
