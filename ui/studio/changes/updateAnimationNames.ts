import { snapshotOf } from '#ui/data/snapshots.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { animationFileStem, effectPathOf } from '#ui/defs/animations/animationFiles.ts'
import { textOf } from '#ui/records/looseValue.ts'
import type { ChangeRecord } from './changeRecord.ts'

const effectOf = (animation: object) => effectPathOf(animationFileStem(animation))

/**
 * Maps the former effect files of the user's own animations to the present ones. The former names come from stored
 * versions.
 */
function renamedEffects(): ReadonlyMap<string, string> {
  const store = storageManager.localProvider
  const present = new Map(store.list('Animation').map(animation => [animation.id, effectOf(animation)]))
  const taken = new Set(present.values())
  const moved = store
    .list('Version')
    .filter(({ entityType }) => entityType === 'Animation')
    .map(version => [effectOf(snapshotOf(version) ?? {}), present.get(version.entityId) ?? ''] as const)
  return new Map(moved.filter(([before, now]) => now && !taken.has(before)))
}

const OWN_EFFECTS = effectPathOf('').slice(0, -'.pfx'.length)

/**
 * Updates overrides that use an animation under a former name. Renaming an animation can't do this, because profiles
 * are stored in their own folders.
 */
export function updateAnimationNames(changes: ChangeRecord[]): ChangeRecord[] {
  const effectIn = ({ override }: ChangeRecord) => textOf(override.visualFX)
  if (!changes.some(change => effectIn(change).startsWith(OWN_EFFECTS))) return changes
  const moved = renamedEffects()
  return changes.map(change => {
    const visualFX = moved.get(effectIn(change))
    if (!visualFX) return change
    const diff = change.diff.map(entry => (entry.path === 'visualFX' ? { ...entry, after: visualFX } : entry))
    return { ...change, override: { ...change.override, visualFX }, diff }
  })
}
