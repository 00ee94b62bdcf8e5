/** The server that a check is about, and the folders that the host may access for it. */
export interface ServerFolders {
  ouroRoot: string
  /** Empty if the client is in its usual folder. */
  clientRoot: string
  trustedRoots: readonly string[]
}

export function requireOuroRoot({ ouroRoot }: Pick<ServerFolders, 'ouroRoot'>): void {
  if (!ouroRoot.trim()) throw new Error('Set your Ouroboros folder first.')
}
