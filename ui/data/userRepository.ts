import { EntityRepository } from './entityRepository.ts'
import { localStore } from './localStore.ts'

const TUTORIALS_KEY = 'local_showTutorials'

/** The local user as records name them. The profile that pages show is separate (`localProfile.ts`). */
export interface LocalUser {
  id: 'local-user'
  displayName: string
  full_name: string
  role: string
  showTutorials: boolean
}

export class UserRepository extends EntityRepository<'User'> {
  async me(): Promise<LocalUser> {
    return {
      id: 'local-user',
      displayName: 'Local User',
      full_name: 'Local User',
      role: 'developer',
      showTutorials: localStore.read(TUTORIALS_KEY) !== 'false',
    }
  }

  /** Stores whether tutorials are shown; nothing else of the user can be changed. */
  async updateMe<Patch extends { showTutorials?: boolean }>(patch: Patch): Promise<Patch & { id: 'local-user' }> {
    if (patch.showTutorials !== undefined) localStore.write(TUTORIALS_KEY, String(patch.showTutorials))
    return { ...patch, id: 'local-user' }
  }
}
