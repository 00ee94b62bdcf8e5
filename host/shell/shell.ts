/** What the host needs of the desktop under it. Nothing above this folder knows that the window is a browser's. */
export interface Shell {
  readonly userDataFolder: string
  /** The folder that holds the page build, the host build and the package description. */
  readonly programFolder: string
  /** Where a packaged build keeps the files shipped beside it; undefined when the program runs from its sources. */
  readonly resourcesFolder: string | undefined

  /** Sends an event to the page. Without a window it is lost. */
  send(event: string, data: unknown): void

  /** The system's folder dialog. Answers null when it is cancelled. */
  chooseFolder(options?: FolderDialog): Promise<string | null>
  /** The system's open-file dialog. Answers null when it is cancelled. */
  chooseFile(options?: FileDialog): Promise<string | null>

  /** Opens a file, folder or program with the system's default handler. Answers the handler's error text, empty when it went well. */
  openPath(path: string): Promise<string>
  /** Shows a file selected in its folder. */
  revealFile(path: string): Promise<void>
  /** Opens a web address in the system's browser. The caller has checked it. */
  openLink(url: string): Promise<void>

  quit(): Promise<void>
}

export interface FolderDialog {
  title?: string
  defaultPath?: string
  canCreate?: boolean
}

export interface FileDialog {
  title?: string
  filters?: readonly { name: string; extensions: readonly string[] }[]
}
