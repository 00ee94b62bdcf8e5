/*
 * Creates the shared repositories for drafts, versions, the user and effect collections. Drafts
 * are searched through the repository's own `list`, versions through
 * `storageManager.localProvider`. The choice among versions is made by plain functions on a list,
 * so that code which already holds one can apply the same rule through `latestVersion`.
 */
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { EntityRepository } from './entityRepository.ts'
import { PFXCollectionRepository } from './pfxCollectionRepository.ts'
import { storageManager } from './storageManager.ts'
import { UserRepository } from './userRepository.ts'

class DraftRepository extends EntityRepository<'Draft'> {
  /** The newest draft of a stored record or, without an id, of a record that is not stored yet. */
  async findLatest(
    entityType: string,
    entityId = '',
    isWanted: (draft: EntityRecord<'Draft'>) => boolean = () => true,
  ): Promise<EntityRecord<'Draft'> | undefined> {
    // A missing, null or empty `entityId` counts as the same, so a call without an id finds just
    // the drafts that belong to no stored record.
    const drafts = (await this.list()).filter(
      draft => draft.entityType === entityType && (draft.entityId || '') === entityId && isWanted(draft),
    )
    return newestFirst(drafts, draft => draft.lastSaved)[0]
  }
}

class VersionRepository extends EntityRepository<'Version'> {
  /** Every version of a record, the newest first. */
  async listOf(entityType: string, entityId: string): Promise<EntityRecord<'Version'>[]> {
    return versionsOf(storageManager.localProvider.list('Version', entityId), entityType, entityId)
  }

  /** The current version of a record. */
  async findLatest(entityType: string, entityId: string): Promise<EntityRecord<'Version'> | undefined> {
    return latestVersion(storageManager.localProvider.list('Version', entityId), entityType, entityId)
  }
}

/**
 * A version without a number counts as 0 and goes last: 2, none, 5 becomes 5, 2, none.
 */
const versionsOf = (versions: readonly EntityRecord<'Version'>[], entityType: string, entityId: string) =>
  versions
    .filter(version => version.entityType === entityType && version.entityId === entityId)
    .toSorted((one, other) => (other.versionNumber || 0) - (one.versionNumber || 0))

/**
 * The mark decides, not the number alone: if v3 is unmarked and v2 and v1 are marked, v2 is the
 * answer. Without a marked version it is undefined, even when others exist.
 */
export const latestVersion = (versions: readonly EntityRecord<'Version'>[], entityType: string, entityId: string) =>
  versionsOf(versions, entityType, entityId).find(version => version.isCurrentVersion)

export const draftRepository = new DraftRepository('Draft')
export const versionRepository = new VersionRepository('Version')
export const userRepository = new UserRepository('User')
export const pfxCollectionRepository = new PFXCollectionRepository('PFXCollection')
