import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { userRepository, versionRepository } from '#ui/data/repositories.ts'
import { snapshotOf } from '#ui/data/snapshots.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { createVersion } from '#ui/data/versions.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import type { SavedTemplate } from '#ui/records/savedTemplate.ts'

type Version = EntityRecord<'Version'>

/** Stores a version with the state that a template is about to be saved in. A failure doesn't stop the save. */
export async function fileTemplateVersion(
  id: string,
  request: { readonly versionNote: string; readonly [field: string]: unknown },
): Promise<void> {
  try {
    const previous = await versionRepository.findLatest('Template', id)
    const user = await userRepository.me()
    await createVersion('Template', id, request, previous, request.versionNote || 'Updated template', user)
  } catch (error) {
    console.error('Error creating version:', error)
  }
}

/** Returns the versions of a template, newest first. */
export const listTemplateVersions = (templateId: string): Promise<Version[]> =>
  versionRepository.listOf('Template', templateId)

/**
 * Returns the fields that a version restores. Versions from the save form have no record, so the template keeps its
 * current one.
 */
function restoredFields(snapshot: Partial<SavedTemplate>): Partial<SavedTemplate> {
  const { templateData, description, tags, isPublic } = snapshot
  return {
    ...(templateData && { templateData }),
    ...(description !== undefined && { description }),
    ...(tags && { tags }),
    ...(isPublic !== undefined && { isPublic }),
  }
}

/** Restores a version of a template, and stores the result as its newest version. */
export async function revertTemplate(version: Version, templateName: string): Promise<void> {
  const { entityId, versionNumber, snapshot } = version
  const versions = await listTemplateVersions(entityId)
  const user = await userRepository.me()
  const store = storageManager.localProvider
  store.atomically(() => {
    store.update('Template', entityId, restoredFields({ ...snapshotOf(version) }))
    for (const { id, isCurrentVersion } of versions)
      if (isCurrentVersion) store.update('Version', id, { isCurrentVersion: false })
    store.create('Version', {
      entityType: 'Template',
      entityId,
      entityName: templateName,
      versionNumber: (versions[0]?.versionNumber || 0) + 1,
      snapshot,
      changes: [{ field: 'reverted', oldValue: 'current', newValue: `version_${versionNumber}` }],
      changeDescription: `Reverted to version ${versionNumber}`,
      changedBy: user.id,
      changedByName: user.full_name,
      isCurrentVersion: true,
    })
  })
  await refreshRecords('Template')
}
