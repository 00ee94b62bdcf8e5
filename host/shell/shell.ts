import type { Flavor } from '#bridge/flavor.ts'

/** What the host needs from the desktop. Nothing outside this folder knows that the window is a browser's. */
export interface Shell {
  readonly userDataFolder: string
  /** The folder that holds the page build, the host build and the package description. */
  readonly programFolder: string
  /** Where a packaged build keeps the files shipped beside it; undefined when the program runs from its sources. */
  readonly resourcesFolder: string | undefined

  /** Opens the program's one window and starts to load the page. Resolves when the page has been requested. */
  openWindow(settings: WindowSettings, events: WindowEvents): Promise<void>

  /** Sends an event to the page, and resolves when the page has received it. Without a window it is lost. */
  send(event: string, data: unknown): Promise<void>

  /** Shows the system's folder dialog. Returns null when it is cancelled. */
  chooseFolder(options?: FolderDialog): Promise<string | null>
  /** Shows the system's open-file dialog. Returns null when it is cancelled. */
  chooseFile(options?: FileDialog): Promise<string | null>

  /** Puts a file into a file input of the page, which reads it in slices: many times faster than a message. */
  giveFile(path: string, inputId: string): Promise<void>

  /** Opens a file, folder or program with its default handler. Returns an error text, which is empty on success. */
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
  /** Added to the browser's user agent as `Tessmark/<version>`, where pages can read it. */
  version: string
  /** Decides which methods the page's bridge has. */
  flavor: Flavor
  /** A development server's address; without it the page comes from the page build. */
  developmentAddress: string | undefined
}

export interface WindowEvents {
  /** The page's call on a channel. A rejection reaches the page as an error. */
  call(channel: string, input: unknown): Promise<unknown>
  /** The page tried to go to a foreign address, and was kept where it is. */
  leaving(address: string, source: LeavingSource): void
  permissionRefused(permission: string): void
  loadFailed(error: string): void
  /** Called each time that the page's records can't be saved, and once without a fault when they can again. */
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
