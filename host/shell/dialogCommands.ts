import type { FileDialog, FolderDialog } from './shell.ts'

/** What a dialog asks for, in one form for folders and files. */
export type DialogRequest = ({ kind: 'folder' } & FolderDialog) | ({ kind: 'file' } & FileDialog)

export interface DialogCommand {
  program: string
  args: readonly string[]
}

/**
 * The file patterns for some extensions, in both letter cases because dialog programs tell them apart. The extension
 * `*` also means names without one.
 */
const patterns = (extensions: readonly string[]) =>
  extensions
    .flatMap(extension => (extension === '*' ? '*' : [`*.${extension.toLowerCase()}`, `*.${extension.toUpperCase()}`]))
    .join(' ')

function zenity(request: DialogRequest): DialogCommand {
  const args = ['--file-selection']
  if (request.title) args.push(`--title=${request.title}`)
  if (request.kind === 'folder') {
    args.push('--directory')
    if (request.defaultPath) args.push(`--filename=${request.defaultPath}/`)
  } else {
    for (const { name, extensions } of request.filters ?? [])
      args.push(`--file-filter=${name} | ${patterns(extensions)}`)
  }
  return { program: 'zenity', args }
}

function kdialog(request: DialogRequest): DialogCommand {
  const title = request.title ? ['--title', request.title] : []
  if (request.kind === 'folder') {
    return { program: 'kdialog', args: [...title, '--getexistingdirectory', request.defaultPath ?? '.'] }
  }
  const filters = (request.filters ?? []).map(({ name, extensions }) => `${patterns(extensions)}|${name}`)
  return { program: 'kdialog', args: [...title, '--getopenfilename', '.', filters.join('\n')] }
}

/** Passes paths and titles to the script as arguments, so that they are never run as part of it. */
function osascript(request: DialogRequest): DialogCommand {
  const choose =
    request.kind === 'folder' && request.defaultPath
      ? 'choose folder with prompt (item 1 of argv) default location (POSIX file (item 2 of argv))'
      : `choose ${request.kind} with prompt (item 1 of argv)`
  const script = `on run argv\nreturn POSIX path of (${choose})\nend run`
  const words = [request.title ?? 'Tessmark', request.kind === 'folder' ? (request.defaultPath ?? '') : '']
  return { program: 'osascript', args: ['-e', script, ...words] }
}

/** The dialog programs of a system, the preferred one first. */
export const dialogCommands = (request: DialogRequest, platform: NodeJS.Platform): readonly DialogCommand[] =>
  platform === 'darwin' ? [osascript(request)] : [zenity(request), kdialog(request)]
