/**
 * The game's files as a merge would leave them. What is written stays in memory and goes with this object; what was not
 * written is read from the stock data.
 */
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

  /** Writes a file that is there already, its old text first beside it. Answers where that lies. */
  replace(path: string, old: string, text: string): string {
    const stamp = new Date().toISOString().slice(0, 19).replaceAll(':', '-')
    const backupPath = path.replace(/\.\w+$/, extension => `.${stamp}.backup${extension}`)
    this.write(backupPath, old)
    this.write(path, text)
    return backupPath
  }
}
