/** The game's files as a merge would leave them. Changes are only kept in memory. */
export class InMemoryFileSystem {
  readonly #written = new Map<string, string>()
  readonly #readStock: (path: string) => Promise<string | undefined>

  constructor(readStock: (path: string) => Promise<string | undefined>) {
    this.#readStock = readStock
  }

  /** A file that this merge has written. */
  written(path: string): string | undefined {
    return this.#written.get(path)
  }

  async read(path: string): Promise<string | undefined> {
    return this.written(path) ?? this.#readStock(path)
  }

  write(path: string, text: string): void {
    this.#written.set(path, text)
  }

  /** Replaces a file, and keeps its old text in a backup beside it. Returns the path of the backup. */
  replace(path: string, old: string, text: string): string {
    const stamp = new Date().toISOString().slice(0, 19).replaceAll(':', '-')
    const backupPath = path.replace(/\.\w+$/, extension => `.${stamp}.backup${extension}`)
    this.write(backupPath, old)
    this.write(path, text)
    return backupPath
  }
}
