import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

/** When the browser last wrote into the page's store; later than anything when that can't be told. */
export function storeWrittenAt(profileFolder: string): number {
  const folder = join(profileFolder, 'Default', 'Local Storage', 'leveldb')
  try {
    const logs = readdirSync(folder).filter(name => name.endsWith('.log'))
    return logs.length === 0 ? Infinity : Math.max(...logs.map(name => statSync(join(folder, name)).mtimeMs))
  } catch {
    return Infinity
  }
}
