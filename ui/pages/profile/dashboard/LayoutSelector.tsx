/*
 * Lets the user switch between stored layouts and delete the chosen one.
 */
import { Trash2 } from 'lucide-react'
import { Select } from '#ui/kit/form/Select.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'

interface LayoutSelectorProps {
  layouts: readonly EntityRecord<'DashboardLayout'>[]
  /**
   * If undefined, the placeholder is shown and there is no delete button.
   */
  current: EntityRecord<'DashboardLayout'> | undefined
  onSelect: (id: string) => void
  onDelete: (id: string) => void
}

/**
 * The default layout is marked in the list and offers no delete button. To delete it here, the
 * user must first make it an ordinary layout.
 */
export const LayoutSelector = ({ layouts, current, onSelect, onDelete }: LayoutSelectorProps) => (
  <div className="flex gap-1">
    <Select
      aria-label="Dashboard layout"
      className="w-52"
      placeholder="Select layout"
      value={current?.id}
      options={layouts.map(({ id, name, isDefault }) => ({ value: id, label: isDefault ? `${name} (Default)` : name }))}
      onChange={onSelect}
    />
    {current && !current.isDefault && (
      <IconButton label={`Delete ${current.name}`} onClick={() => onDelete(current.id)}>
        <Trash2 aria-hidden />
      </IconButton>
    )}
  </div>
)
