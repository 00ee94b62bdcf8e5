import type { Flavor } from '#bridge/flavor.ts'

/** What the host needs of the desktop under it. Nothing above this folder knows that the window is a browser's. */
export interface Shell {
  readonly userDataFolder: string
  /** The folder that holds the page build, the host build and the package description. */
  readonly programFolder: string
  /** Where a packaged build keeps the files shipped beside it; undefined when the program runs from its sources. */
  readonly resourcesFolder: string | undefined

  /** Opens the program's one window and starts to load the page. Ends when the page has been asked for. */
  openWindow(settings: WindowSettings, events: WindowEvents): Promise<void>

  /** Sends an event to the page, and settles when the page has taken it. Without a window it is lost. */
  send(event: string, data: unknown): Promise<void>

  /** The system's folder dialog. Answers null when it is cancelled. */
  chooseFolder(options?: FolderDialog): Promise<string | null>
  /** The system's open-file dialog. Answers null when it is cancelled. */
  chooseFile(options?: FileDialog): Promise<string | null>

  /** Puts a file into a file input of the page, which reads it in slices: many times faster than a message. */
  giveFile(path: string, inputId: string): Promise<void>

  /** Opens a file, folder or program with the system's default handler. Answers the handler's error text, empty when it went well. */
  openPath(path: string): Promise<string>
  /** Shows a file selected in its folder. */
  revealFile(path: string): Promise<void>
  /** Opens a web address in the system's browser. The caller has checked it. */
  openLink(url: string): Promise<void>

  quit(): Promise<void>
}

export interface WindowSettings {
  title: string
  width: number
  height: number
  minWidth: number
  minHeight: number
  background: string
  /** A picture file for pages that name none of their own. */
  icon: string | undefined
  /** Pages can read it behind the browser's own name, as `Tessmark/<version>`. */
  version: string
  /** Decides which methods the page's bridge has. */
  flavor: Flavor
  /** A development server's address; without it the page comes from the page build. */
  developmentAddress: string | undefined
}

export interface WindowEvents {
  /** The page's call on a channel. A rejection reaches the page as an error. */
  call(channel: string, input: unknown): Promise<unknown>
  /** The page wanted to go to a foreign address, and was kept where it is. */
  leaving(address: string, source: LeavingSource): void
  permissionRefused(permission: string): void
  loadFailed(error: string): void
  /** What the page stores can't be kept, told again and again; without a fault once it can. */
  recordsAtRisk(fault: unknown): void
  closed(): void
}

export type LeavingSource = 'window-open' | 'will-navigate' | 'will-redirect'

export interface FolderDialog {
  title?: string
  defaultPath?: string
  canCreate?: boolean
}

export interface FileDialog {
  title?: string
  filters?: readonly { name: string; extensions: readonly string[] }[]
}
