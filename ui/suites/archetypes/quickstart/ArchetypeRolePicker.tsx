/*
 * Shows the stock classes as two groups of buttons, heroes and then villains. The component keeps
 * no selection: the owner passes the selected id in and receives the whole catalog entry through
 * onSelect. Both groups get the same props, so at most the button with the matching id appears
 * pressed.
 */
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { listHeroArchetypes, listVillainArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { styleOf } from './roleStyles.ts'

interface ArchetypeRolePickerProps {
  /**
   * While this is undefined no entry matches it, and no button is pressed.
   */
  selectedId: string | undefined
  onSelect: (entry: ArchetypeCatalogEntry) => void
}

/** Lists every stock class, by faction, for the user to pick one. */
export const ArchetypeRolePicker = (props: ArchetypeRolePickerProps) => (
  <div className="grid gap-4">
    <Roles title="Hero Archetypes" entries={listHeroArchetypes()} {...props} />
    <Roles title="Villain Archetypes" entries={listVillainArchetypes()} {...props} />
  </div>
)

/**
 * Extends the picker's props so that the picker can spread its own into each group unchanged.
 */
interface RolesProps extends ArchetypeRolePickerProps {
  title: string
  entries: readonly ArchetypeCatalogEntry[]
}

const Roles = ({ title, entries, selectedId, onSelect }: RolesProps) => (
  <section aria-label={title} className="grid gap-2">
    <h3 className="font-semibold">{title}</h3>
    <div className="tm-roles">
      {entries.map(entry => {
        // The hue reaches the stylesheet as the custom property --own-hue, and an id without a
        // style gets the neutral one.
        const { Icon, hue } = styleOf(entry.id)
        return (
          <button
            key={entry.id}
            type="button"
            aria-pressed={entry.id === selectedId}
            className="tm-hue"
            style={{ '--own-hue': hue }}
            onClick={() => onSelect(entry)}
          >
            <Icon aria-hidden />
            <b>{entry.displayName}</b>
            <small>{entry.header.PrimaryCategory?.replaceAll('_', ' · ')}</small>
          </button>
        )
      })}
    </div>
  </section>
)
