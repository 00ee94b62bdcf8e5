/*
 * Lists a base class's single values in groups and lets each be overridden on its own. The
 * inherited value appears as the placeholder, and the input stays empty until an override exists.
 * The component stores nothing: a typed number goes out through one callback, a cleared field or
 * the reset button through the other, and the edits that come back decide what is shown as
 * changed.
 */
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { NumberInput } from '#ui/kit/form/NumberInput.tsx'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { ARCHETYPE_STAT_GROUPS, formatStatValue } from './statRows.ts'

interface ScalarOverridesTableProps {
  base: ArchetypeCatalogEntry
  /**
   * Holds the overrides alone, so an attribute that inherits has no entry here.
   */
  edits: Readonly<Record<string, number>>
  onSet: (attribute: string, value: number) => void
  /**
   * Clearing a field has to end up here and not as an override of 0. The input therefore reports
   * an empty field as null, which leaves a typed 0 as a value of its own.
   */
  onReset: (attribute: string) => void
}

/** Edits the values that are the same at every level. */
export function ScalarOverridesTable({ base, edits, onSet, onReset }: ScalarOverridesTableProps) {
  const table = base.attribTables.AttribBase ?? {}
  // Keeps the attributes that this base has, in the order of the fixed groups. A group that ends
  // up empty is dropped before drawing, so no legend stands without fields.
  const groups = ARCHETYPE_STAT_GROUPS.map(({ title, attributes }) => ({
    title,
    attributes: attributes.filter(attribute => Object.hasOwn(table, attribute)),
  }))
  return (
    <section aria-labelledby="base-scalars" className="grid gap-3">
      <header>
        <h2 id="base-scalars" className="font-semibold">
          Base Scalars (AttribBase)
        </h2>
        <p className="text-sm text-muted">
          Single values that apply at every level. The grey placeholder shows the inherited base value — type a number
          to override, or clear the field to inherit again.
        </p>
      </header>
      {groups
        .filter(({ attributes }) => attributes.length > 0)
        .map(({ title, attributes }) => (
          <fieldset key={title} className="tm-stats">
            <legend>{title}</legend>
            {attributes.map(attribute => {
              // The table holds a list for each attribute, and its first entry is the value used
              // here. It serves both as the placeholder and in the title of the reset button.
              const inherited = formatStatValue(table[attribute]?.[0])
              // Tests for the entry and not for its value, so an override of 0 is marked as
              // changed and gets its reset button.
              const isChanged = Object.hasOwn(edits, attribute)
              return (
                <Field
                  key={attribute}
                  label={attribute}
                  className={isChanged ? 'tm-stat-changed' : ''}
                  help={
                    isChanged && (
                      <Button
                        size="small"
                        variant="quiet"
                        className="ml-auto"
                        title={`Reset to base value (${inherited})`}
                        onClick={() => onReset(attribute)}
                      >
                        Reset
                      </Button>
                    )
                  }
                >
                  <NumberInput
                    value={edits[attribute]}
                    emptyAs={null}
                    placeholder={inherited}
                    onChange={value => (value === null ? onReset(attribute) : onSet(attribute, value))}
                  />
                </Field>
              )
            })}
          </fieldset>
        ))}
    </section>
  )
}
