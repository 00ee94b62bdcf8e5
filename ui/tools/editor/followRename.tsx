import { askUser } from '#ui/kit/dialogs/askUser.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { canRename, planRename, renameRecord } from '../rename/renameRecord.ts'

/**
 * A stored record that a form gives another internal name may be named by others: they follow when the user says so.
 * Its own new name is stored with them, all or nothing.
 */
export async function followRename(entityType: EntityType, entityId: string | null, before: object, now: object) {
  const oldName = namedRecord(entityType, before).name
  const newName = namedRecord(entityType, now).name
  if (!entityId || !oldName || !newName || oldName === newName || !canRename(entityType)) return

  const renaming = { entityType, entityId, oldName, newName }
  const plan = await planRename(renaming)
  if (plan.updates.length === 0) return
  const follows = await askUser({
    title: `"${oldName}" becomes "${newName}"`,
    description: (
      <>
        These name it, and would lead nowhere:
        <ul className="mt-2 list-disc pl-5">
          {plan.updates.map(({ label }, index) => (
            <li key={index}>{label}</li>
          ))}
        </ul>
      </>
    ),
    confirmLabel: 'Give them the new name',
    cancelLabel: 'Leave them as they are',
  })
  if (follows) await renameRecord(renaming, plan)
}
