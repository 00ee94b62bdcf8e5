/*
 * Lists the attribute tables and modifier tables of a base class, for reading only. Both lists
 * share one frame, Tables, which gets its rows as children. The attribute tables follow the order
 * given by the class and are all shown, while the modifier tables are cut off after a fixed
 * number.
 */
import type { ReactNode } from 'react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'

/**
 * Decides just the label and colour of the pill. Adding a name here doesn't make that table
 * editable.
 */
const EDITABLE_ATTRIB_TABLES: readonly string[] = ['AttribBase', 'AttribMaxTable']

/** The most modifier tables that are listed by name; the others are only counted. */
const MOST_MOD_TABLES = 12

/** Lists the tables that a class inherits from its reference class. */
export function ArchetypeTablesView({ base }: { base: ArchetypeCatalogEntry }) {
  // The order is a separate list, so it can name a table that has no entry; that one shows 0
  // fields. With 15 modifier tables, 12 are listed and the last row says "+3 more". With 12 or
  // fewer, others is 0 or negative and that row is left out.
  const { attribTables, attribTableOrder, modTables } = base
  const others = modTables.length - MOST_MOD_TABLES
  return (
    <div className="form-grid col-span-full">
      <Tables
        title="Attribute Tables"
        badge="Mostly read-only"
        note={
          <>
            Copied verbatim from the reference archetype. AttribBase and AttribMaxTable can be tuned as sparse overrides
            in the <strong>Stats</strong> tab; all other tables are locked because they drive core balance.
          </>
        }
      >
        {attribTableOrder.map(table => (
          <li key={table}>
            <code>{table}</code>
            <StatusPill variant={EDITABLE_ATTRIB_TABLES.includes(table) ? 'info' : 'default'}>
              {EDITABLE_ATTRIB_TABLES.includes(table) ? 'Editable in Stats' : 'Inherited'}
            </StatusPill>
            <span>{Object.keys(attribTables[table] ?? {}).length} fields</span>
          </li>
        ))}
      </Tables>
      <Tables
        title="Mod Tables"
        badge="Read-only"
        note="Copied verbatim from the reference archetype. Mod tables scale power effects per level and are kept read-only in this version."
      >
        {modTables.slice(0, MOST_MOD_TABLES).map(({ name, values }) => (
          <li key={name}>
            <code>{name}</code>
            <span>{values.length} values</span>
          </li>
        ))}
        {others > 0 && <li>+{others} more</li>}
      </Tables>
    </div>
  )
}

interface TablesProps {
  title: string
  badge: string
  note: ReactNode
  children: ReactNode
}

/**
 * The title is both the visible heading and the accessible name of the section, which lets screen
 * readers offer it as a region.
 */
const Tables = ({ title, badge, note, children }: TablesProps) => (
  <section aria-label={title} className="tm-class-tables">
    <h2 className="tm-row font-semibold">
      {title} <StatusPill>{badge}</StatusPill>
    </h2>
    <p className="text-sm text-muted">{note}</p>
    <ul>{children}</ul>
  </section>
)
