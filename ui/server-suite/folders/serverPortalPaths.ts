import { type Folders, storedFolders, useStoredFolders } from './storedFolders.ts'

export type ServerPortalPaths = Folders<'clientFolder'>

const serverPortalPaths = storedFolders('tm_server_portal_paths', ['clientFolder'])

/** The folder that the server portal takes its batch files from, where the user names one. */
export function useServerPortalPaths() {
  const [serverPaths, updateServerPaths] = useStoredFolders(serverPortalPaths)
  return { serverPaths, updateServerPaths }
}
