import { useState } from 'react'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { counted } from '#ui/kit/counted.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { OwnDefinitionsLink } from '#ui/kit/OwnDefinitionsLink.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { ArchetypeRolePicker } from './ArchetypeRolePicker.tsx'
import { SelectedRole } from './SelectedRole.tsx'
import '../archetypes.css'

/** The quickstart page for beginners: it shows what the stock classes are like, and how to build on one. */
export function QuickstartTemplates() {
  // Holds the entry itself and not just its id, so SelectedRole needs no lookup. The picker gets
  // the id alone, to mark the pressed button.
  const [selected, setSelected] = useState<ArchetypeCatalogEntry>()
  const all = listArchetypes().length
  const madeUp = listArchetypes().filter(({ isStandIn }) => isStandIn).length
  const areStandIns = madeUp > 0
  return (
    <PageContainer className="grid gap-4">
      <BackLink to="/">Back to Home</BackLink>
      <PageHeader
        title="Quickstart Templates"
        subtitle={`${APP_NAME} makes it easy to create your first archetype. Pick one of the game's ${areStandIns ? '' : 'real '}archetypes below to see its ${areStandIns ? '' : 'actual '}class data and guidance for building on it.`}
      />
      <p className="text-sm text-muted">
        {areStandIns ? (
          <>
            Names and categories are the game's own, but the numbers of{' '}
            {madeUp === all ? 'all classes' : counted(madeUp, 'class', 'classes')} are made up. <OwnDefinitionsLink />.
          </>
        ) : (
          `All ${all} archetypes come from your server's class files — the same data the game engine reads.`
        )}
      </p>
      <Panel className="grid gap-4">
        <div>
          <h2 className="text-lg font-semibold">Which archetype are you building on?</h2>
          {!areStandIns && (
            <p className="text-muted">
              Every archetype below comes straight from the game's class definition files, with real stats and
              categories.
            </p>
          )}
        </div>
        <ArchetypeRolePicker selectedId={selected?.id} onSelect={setSelected} />
      </Panel>
      {selected ? (
        <SelectedRole entry={selected} />
      ) : (
        <EmptyState title={`Select an archetype above to see its ${areStandIns ? '' : 'real '}class data`} />
      )}
    </PageContainer>
  )
}
