import { type Folders, storedFolders, useStoredFolders } from './storedFolders.ts'

export type ServerPortalPaths = Folders<'clientFolder'>

const serverPortalPaths = storedFolders('tm_server_portal_paths', ['clientFolder'])

/** The client folder with the server portal's batch files; empty unless the user has set one. */
export function useServerPortalPaths() {
  const [serverPaths, updateServerPaths] = useStoredFolders(serverPortalPaths)
  return { serverPaths, updateServerPaths }
}
