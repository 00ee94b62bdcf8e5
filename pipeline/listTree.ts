import { listIfThere } from '#host/listFolder.ts'

export interface Tree {
  /** Paths below the folder, with forward slashes. */
  files: string[]
  folders: string[]
}

/** Everything below a folder. Links are neither followed nor listed: they may lead anywhere. A missing folder is empty. */
export async function listTree(folder: string, below = ''): Promise<Tree> {
  const tree: Tree = { files: [], folders: [] }
  for (const entry of await listIfThere(`${folder}/${below}`)) {
    const path = below + entry.name
    if (entry.isFile()) tree.files.push(path)
    if (!entry.isDirectory()) continue
    const inside = await listTree(folder, `${path}/`)
    tree.folders.push(path, ...inside.folders)
    tree.files.push(...inside.files)
  }
  return tree
}
