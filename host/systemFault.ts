const notAllowed = (it: string) =>
  `The system does not let Tessmark use ${it}. Another program may have it open, or it belongs to somebody else.`
const inUse = (it: string) => `Another program is using ${it}. Close it there first.`
const tooManyFiles = () => 'Too many files are open. Close other programs first.'

/** Explains the system's errors to the user, with what to do. `it` is the path of the file. */
const FAULTS = new Map<string, (it: string) => string>([
  ['ENOSPC', () => 'The disk is full. Make room on it first.'],
  ['EDQUOT', () => 'Your room on this disk is used up. Delete something there first.'],
  ['EROFS', it => `${it} lies on a disk that can only be read. Choose another place.`],
  ['EACCES', notAllowed],
  ['EPERM', notAllowed],
  ['EBUSY', inUse],
  ['ETXTBSY', inUse],
  ['ENOENT', it => `${it} is not there. It may have been moved, renamed or deleted.`],
  ['ENOTDIR', it => `${it} is no folder, or lies in something that is none.`],
  ['EISDIR', it => `${it} is a folder, where a file is needed.`],
  ['EEXIST', it => `${it} is there already.`],
  ['ENAMETOOLONG', it => `The name of ${it} is too long for this disk.`],
  ['EMFILE', tooManyFiles],
  ['ENFILE', tooManyFiles],
  ['EIO', it => `The disk failed at ${it}. Have it checked, and save your work elsewhere.`],
])

/** The explanation of an error that the system itself has raised; undefined for any other. */
export function systemFaultText(error: unknown): string | undefined {
  if (!(error instanceof Error) || !('syscall' in error) || !('code' in error)) return undefined
  const path = 'path' in error && typeof error.path === 'string' ? error.path : 'The file'
  return FAULTS.get(String(error.code))?.(path)
}
