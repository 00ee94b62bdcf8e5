/*
 * Checks the path rules of Windows and Linux on whatever system the tests run. That works because
 * the policy gets its machine as plain data and picks Node's `win32` or `posix` functions by it.
 * The disk is not touched: links exist only where a test passes its own `realPath`. Most tests are
 * tables whose rows give an input and the exact error, or undefined if the input must be accepted.
 */
import { expect, test } from 'vitest'
import { isSafePackEntryName } from './packEntryName.ts'
import { type Machine, createSecurityPolicy } from './securityPolicy.ts'

/**
 * Without `realPath` each path counts as its own real path, so links play no part unless a test
 * adds them.
 */
const WINDOWS: Machine = { platform: 'win32', workingFolder: 'C:\\Tessmark', systemRoot: 'C:\\Windows' }
const LINUX: Machine = { platform: 'linux', workingFolder: '/home/tm' }

const errorOf = (check: { ok: boolean; error?: string }) => (check.ok ? undefined : check.error)

const INVALID = 'Path contains invalid characters.'
const DRIVE = 'A filesystem/drive root cannot be registered as a trusted root.'
const SYSTEM = 'The Windows system directory cannot be registered as a trusted root.'

// On Windows `x. ` becomes `x` and `y...` becomes `y`. On Linux a backslash counts as a separator,
// so `data\a/../b` loses its `a`, and blanks around the path are dropped.
test.each([
  [WINDOWS, 'data\\a/b', 'C:\\Tessmark\\data\\a\\b'],
  [WINDOWS, 'C:\\Games\\x. \\y...', 'C:\\Games\\x\\y'],
  [LINUX, 'data\\a/../b', '/home/tm/data/b'],
  [LINUX, ' /srv/x ', '/srv/x'],
])('a path is resolved as its system reads it (%#)', (machine, raw, path) => {
  expect(createSecurityPolicy(machine).resolveAbsolutePath(raw)).toEqual({ ok: true, path })
})

// The long path has 10,000 characters; the limit is 4096 on Linux and 32,767 on Windows. `.. `
// with a blank is no parent folder to `win32.resolve`, so it stays as a name, and nothing is left
// of it once blanks and dots are cut.
test.each([
  [LINUX, '  ', 'Path is required.'],
  [LINUX, 7, 'Path is required.'],
  [LINUX, 'a\0b', INVALID],
  [LINUX, 'a/'.repeat(5000), 'Path could not be resolved.'],
  [WINDOWS, '\\\\?\\C:\\Games', INVALID],
  [WINDOWS, '//./C:/Games', INVALID],
  [WINDOWS, 'C:\\Games\\con.txt', INVALID],
  [WINDOWS, 'C:\\Games\\a.txt:hidden', INVALID],
  [WINDOWS, 'C:\\Games\\.. \\Windows', 'Path could not be resolved.'],
])('a path that means something else is refused (%#)', (machine, raw, error) => {
  expect(createSecurityPolicy(machine).resolveAbsolutePath(raw)).toEqual({ ok: false, error })
})

// `C:\Games2` shares only its first letters with the root: the relative path is `..\games2`.
// Between drives the relative path is absolute. `..cache` would be a real child, but whatever
// starts with two dots counts as outside.
test.each([
  [WINDOWS, 'C:\\Games\\Foo', 'c:\\games', true],
  [WINDOWS, 'C:\\Games', 'C:\\Games', true],
  [WINDOWS, 'C:\\Games2', 'C:\\Games', false],
  [WINDOWS, 'D:\\Games\\x', 'C:\\Games', false],
  [WINDOWS, 'C:\\Games\\..cache', 'C:\\Games', false],
  [LINUX, '/Games/Foo', '/games', false],
  [LINUX, '/games/../etc', '/games', false],
])('%# containment: %j', (machine, target, root, expected) => {
  expect(createSecurityPolicy(machine).isPathInsideRoot(target, root)).toBe(expected)
})

// Shares are compared in their local form too: `\\localhost\C$\Windows` as `C:\Windows`, and
// `ADMIN$` as the system folder. `D:\Windows` is accepted because only the folder given as
// `systemRoot` counts.
test.each([
  ['C:\\', DRIVE],
  ['\\\\server\\share', DRIVE],
  ['\\\\localhost\\C$\\', DRIVE],
  ['c:\\windows', SYSTEM],
  ['C:\\Windows.', SYSTEM],
  ['C:\\Windows\\System32', SYSTEM],
  ['\\\\localhost\\C$\\Windows', SYSTEM],
  ['\\\\localhost\\ADMIN$\\System32', SYSTEM],
  ['C:\\WINDOW~1\\Temp', SYSTEM],
  ['C:\\all', DRIVE],
  ['D:\\Windows', undefined],
  ['C:\\Windows2', undefined],
  ['\\\\server\\share\\Games', undefined],
])('on Windows the root %s gives %s', (root, error) => {
  // Stands in for the disk: a short name for the system folder and a link to the whole drive. As
  // text alone, both would be accepted.
  const links = new Map([
    ['C:\\WINDOW~1\\Temp', 'C:\\Windows\\Temp'],
    ['C:\\all', 'C:\\'],
  ])
  const policy = createSecurityPolicy({ ...WINDOWS, realPath: path => links.get(path) ?? path })
  expect(errorOf(policy.validateTrustedRootCandidate(root))).toBe(error)
})

test('elsewhere only the root of everything is refused', () => {
  const policy = createSecurityPolicy(LINUX)
  expect(errorOf(policy.validateTrustedRootCandidate('/'))).toBe(DRIVE)
  // The system folder is compared on Windows only, so here this is an ordinary name.
  expect(errorOf(policy.validateTrustedRootCandidate('/Windows'))).toBeUndefined()
})

// `D:x` is not absolute to Node, but it resolves to drive D and so ends up outside. `\x` is
// absolute even without a drive. `aux` passes the checks on the child and is refused when the
// joined path is resolved.
test.each([
  ['a/b/c.txt', undefined],
  ['../x', 'Resolved path is outside the approved root.'],
  ['a/../../x', 'Resolved path is outside the approved root.'],
  ['..cache', 'Resolved path is outside the approved root.'],
  ['D:x', 'Resolved path is outside the approved root.'],
  ['C:\\x', 'Relative path must not be absolute.'],
  ['\\x', 'Relative path must not be absolute.'],
  ['a\0', 'Relative path contains invalid characters.'],
  ['aux', INVALID],
  [' ', 'Relative path is required.'],
])('the child %j gives %s', (child, error) => {
  expect(errorOf(createSecurityPolicy(WINDOWS).resolveChildPath('C:\\Games', child))).toBe(error)
})

test('a scope keeps its roots in order and answers the first that holds a path', () => {
  // The second `/srv/a` is dropped by the set, and the empty root is refused without stopping the
  // others. Both remaining roots hold `/srv/a/x`, so their order decides which one is answered.
  const scope = createSecurityPolicy(LINUX).createPathScope({ initialRoots: ['/srv/a', '/srv', '/srv/a', ''] })
  expect(scope.roots()).toEqual(['/srv/a', '/srv'])
  expect(scope.assertPathAllowed('/srv/a/x', 'read')).toEqual({
    ok: true,
    path: '/srv/a/x',
    root: '/srv/a',
    operation: 'read',
  })
  // Without an operation the message says `access`.
  expect(scope.assertPathAllowed('/etc/passwd')).toEqual({
    ok: false,
    error: 'Path is outside approved roots for access.',
    path: '/etc/passwd',
  })
})

// A root has no last element and gives `(path)`. The line break becomes `?`, so a file name can't
// begin a log line of its own.
test.each([
  [WINDOWS, undefined, '(empty)'],
  [WINDOWS, 'C:\\', '(path)'],
  [WINDOWS, 'C:\\Servers\\tools\\x.bat', 'x.bat'],
  [LINUX, '/', '(path)'],
  [LINUX, '/secret/a\n[SECURITY] b', 'a?[SECURITY] b'],
])('a log line holds the last element only (%#)', (machine, path, text) => {
  expect(createSecurityPolicy(machine).safePathForLog(path)).toBe(text)
})

test('an entry name is safe only when it can mean one entry at the root', () => {
  const unsafe = ['', '  ', '.', '..', 'x..y', 'a/b', 'a\\b', 'C:x', 'a\u0007', '/x']
  // The filter keeps the names that were accepted, so a failure shows which of them got through.
  expect(unsafe.filter(isSafePackEntryName)).toEqual([])
  expect(isSafePackEntryName('Blaster_Ranged_Archery.powers')).toBe(true)
})
