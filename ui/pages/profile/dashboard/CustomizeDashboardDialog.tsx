/*
 * Edits a draft of a dashboard layout. Name, default flag, chosen widget types and filters are
 * held in local state, and nothing leaves the dialog until the form is submitted. Each entry of
 * the widget catalog becomes a WidgetChoice, which reports its changes back to that draft. On
 * saving, customizeWidgets turns the draft into the list of widgets.
 */
import { Star } from 'lucide-react'
import { useState } from 'react'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { Checkbox } from '#ui/kit/form/Checkbox.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import type { DashboardLayout } from '#ui/records/dashboardLayout.ts'
import { customizeWidgets, type WidgetFilters } from './dashboardLayouts.ts'
import { DASHBOARD_WIDGET_CATALOG, type WidgetKind } from './widgetCatalog.ts'

/** The widgets that are selected while there is no layout. */
const DEFAULT_TYPES = ['recent_powersets', 'stats', 'recent_archetypes']

interface CustomizeDashboardDialogProps {
  /**
   * Undefined while no layout exists. The dialog then starts from its own default values.
   */
  layout: DashboardLayout | undefined
  onSave: (patch: DashboardLayout) => void
  onClose: () => void
}

/** Edits the name of a layout, and which widgets it shows with which filters. */
export function CustomizeDashboardDialog({ layout, onSave, onClose }: CustomizeDashboardDialogProps) {
  // These are the stored widgets. They seed the draft and are passed on again when saving.
  const widgets = layout?.widgets ?? []
  const [name, setName] = useState(layout?.name ?? 'My Layout')
  const [isDefault, setDefault] = useState(layout?.isDefault ?? false)
  // The set removes repeated types, so a layout with two "stats" widgets ticks one box. An
  // existing layout without widgets starts with nothing ticked, not with the defaults.
  const [types, setTypes] = useState(layout ? [...new Set(widgets.map(({ type }) => type))] : DEFAULT_TYPES)
  // Filters are kept by type. If a type occurs twice in the layout, the later widget's filters
  // win.
  const [filters, setFilters] = useState<ReadonlyMap<string, WidgetFilters>>(
    new Map(widgets.map(({ type, config }) => [type, config?.filters ?? {}])),
  )

  // Removing the type first prevents duplicates. A type that is unticked and ticked again moves to
  // the end of the list. Its filters are not touched, so they return with it.
  const pick = (type: string, isPicked: boolean) =>
    setTypes([...types.filter(other => other !== type), ...(isPicked ? [type] : [])])
  const save = () => {
    // The filters may still hold unticked types. The types argument tells which ones are chosen.
    onSave({ name, isDefault, widgets: customizeWidgets(widgets, types, filters) })
    onClose()
  }

  return (
    <FormDialog title="Customize Dashboard" submitLabel="Save Layout" onSubmit={save} onClose={onClose}>
      <Field label="Layout Name">
        <Input value={name} placeholder="My Layout" onChange={setName} />
      </Field>
      <Checkbox
        label={
          <span className="flex items-center gap-1.5">
            <Star aria-hidden className="size-4 text-accent" /> Save as Default Layout
          </span>
        }
        checked={isDefault}
        onChange={setDefault}
      />
      <fieldset className="grid gap-3">
        <legend className="mb-3 font-semibold">Widgets & Filters</legend>
        {[...DASHBOARD_WIDGET_CATALOG].map(([type, kind]) => (
          <WidgetChoice
            key={type}
            kind={kind}
            isPicked={types.includes(type)}
            filters={filters.get(type) ?? {}}
            onPick={isPicked => pick(type, isPicked)}
            onFilter={chosen => setFilters(new Map([...filters, [type, chosen]]))}
          />
        ))}
      </fieldset>
    </FormDialog>
  )
}

interface WidgetChoiceProps {
  kind: WidgetKind
  isPicked: boolean
  /**
   * Maps a filter's key to the chosen value. A key that is absent means that the filter is off.
   */
  filters: WidgetFilters
  onPick: (isPicked: boolean) => void
  onFilter: (filters: WidgetFilters) => void
}

/** The value of the choice "All", which turns a filter off. */
const ALL = ''

/**
 * The filter options only appear for a ticked widget whose kind has filters.
 */
function WidgetChoice({ kind, isPicked, filters, onPick, onFilter }: WidgetChoiceProps) {
  const choose = (key: string, value: string) => {
    const { [key]: _, ...others } = filters
    // Choosing "All" drops the key instead of storing an empty value. From { type: 'a', rank: 'b'
    // }, "All" for type leaves { rank: 'b' }, and 'c' gives { rank: 'b', type: 'c' }.
    onFilter(value === ALL ? others : { ...others, [key]: value })
  }
  return (
    <div>
      <Checkbox label={kind.label} checked={isPicked} onChange={onPick} />
      {isPicked && kind.filters.length > 0 && (
        <fieldset className="mt-2 ml-6 grid grid-cols-2 gap-3 rounded-lg border border-line p-3">
          <legend className="px-1 text-xs text-muted">Filter Options</legend>
          {kind.filters.map(({ key, values }) => (
            <Field key={key} label={key}>
              <Select
                value={filters[key] ?? ALL}
                options={[{ value: ALL, label: `All ${key}s` }, ...values]}
                onChange={value => choose(key, value)}
              />
            </Field>
          ))}
        </fieldset>
      )}
    </div>
  )
}
