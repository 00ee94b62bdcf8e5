/*
 * Checks which scripts and arguments a launcher may be started with, and which refusal is given
 * when several could apply.
 */
import { expect, test } from 'vitest'
import { validateLauncherArgs, validateLauncherScriptPath } from './launcherPolicy.ts'
import { createSecurityPolicy } from './securityPolicy.ts'

/**
 * With the platform fixed, Windows paths are understood on every system that runs the tests.
 */
const policy = createSecurityPolicy({ platform: 'win32', workingFolder: 'C:\\Tessmark' })
const scope = policy.createPathScope({ initialRoots: ['C:\\Server'] })

// `tm-master-pipeline` is listed only as `.bat`, so its shortcut is refused. `client.bat` has a
// listed name but lies outside the approved root.
test.each([
  ['C:\\Server\\startup_server.BAT', { scriptName: 'startup_server.bat', extension: '.bat' }],
  ['C:\\Server\\Client.lnk', { scriptName: 'client.lnk', extension: '.lnk' }],
  ['C:\\Server\\startup_server.cmd', { error: 'Only trusted .bat and .lnk launcher scripts may be started.' }],
  ['C:\\Server\\tm-master-pipeline.lnk', { error: 'Launcher script is not on the trusted allowlist.' }],
  ['C:\\Other\\client.bat', { error: 'Path is outside approved roots for launch.' }],
])('the script %s', (path, expected) => {
  expect(validateLauncherScriptPath(policy, path, scope)).toMatchObject(expected)
})

// Nine empty strings are too many, because they are counted before blanks are dropped. Of two
// faulty arguments, the first decides the message.
test.each([
  [undefined, { args: [] }],
  [['', ' -x '], { args: ['-x'] }],
  ['-x', { error: 'Launcher arguments must be an array.' }],
  [Array(9).fill(''), { error: 'Too many launcher arguments.' }],
  [['a'.repeat(81), '&'], { error: 'Launcher argument is too long.' }],
  [['C:\\x'], { error: 'Launcher argument contains unsafe characters.' }],
  [['a\nb'], { error: 'Launcher argument contains unsafe characters.' }],
])('the arguments %j', (args, expected) => {
  expect(validateLauncherArgs(args)).toMatchObject(expected)
})
