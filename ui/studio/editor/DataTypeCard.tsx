/*
 * Shows one kind of content as a button that reports the kind when pressed. An entry without an
 * `entityType` can't be overridden yet, so its card is disabled and labelled as coming soon.
 */
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { OverridableEntityType } from '../changes/changeRecord.ts'
import { ENTITY_TYPE_ICONS, type OverrideDataType } from './dataTypes.ts'

interface DataTypeCardProps {
  entry: OverrideDataType
  onPick: (entityType: OverridableEntityType) => void
}

export function DataTypeCard({ entry, onPick }: DataTypeCardProps) {
  const { key, label, entityType, description } = entry
  const Icon = ENTITY_TYPE_ICONS[key]
  // The click handler tests `entityType` again although the button is disabled without it, because
  // `onPick` accepts only a defined kind.
  return (
    <button
      type="button"
      disabled={!entityType}
      className="tm-panel flex items-start gap-3 text-left enabled:hover:border-accent disabled:opacity-60"
      data-variant="default"
      data-padding="sm"
      onClick={() => entityType && onPick(entityType)}
    >
      <Icon aria-hidden className="mt-0.5 size-5 shrink-0 text-accent" />
      <span className="grid gap-1">
        <span className="tm-row font-semibold">
          {label}
          {!entityType && <StatusPill>coming soon</StatusPill>}
        </span>
        <span className="text-muted">{description}</span>
      </span>
    </button>
  )
}
