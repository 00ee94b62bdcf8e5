/*
 * Draws the hub as a grid of cards, one for each entry of the suite catalog and in the catalog's
 * order. The user's creations are counted once for the whole page, and each card gets its number
 * by the key of its suite. A card shows its optional buttons only if the entry has the path or
 * import type for them, so changing what a suite offers is a matter of the catalog and not of this
 * page.
 */
import { BackLink } from '#ui/kit/BackLink.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { ImportDefDialog } from '#ui/reference/start/ImportDefDialog.tsx'
import { countSuites } from '#ui/tools/creations/countSuites.ts'
import { useCreations } from '#ui/tools/creations/creations.ts'
import { CREATION_SUITE_CATALOG, type CreationSuiteEntry } from './creationSuites.ts'

/** The page with a card for each creation suite. */
export function CreationSuiteHub() {
  const counts = countSuites(useCreations())
  return (
    <PageContainer size="wide">
      <BackLink to="/">Back to Home</BackLink>
      <PageHeader
        title="Creation Suite"
        subtitle="Choose a content type and start from scratch, a reference example, or an imported DEF file."
      />
      <ul className="grid grid-cols-[repeat(auto-fill,minmax(max(15rem,22%),1fr))] gap-4">
        {CREATION_SUITE_CATALOG.map(suite => (
          <li key={suite.key}>
            <SuiteCard suite={suite} count={counts[suite.key]} />
          </li>
        ))}
      </ul>
    </PageContainer>
  )
}

/**
 * Paths in the catalog add a query to this one, as in /ReferenceLibrary?contentType=NPC, so a card
 * compares only the start. A suite with a page of its own, such as /Incarnates, gets no tooltip.
 */
const REFERENCE = pagePath('ReferenceLibrary')

interface SuiteCardProps {
  suite: CreationSuiteEntry
  count: number
}

/**
 * The growing description pushes the buttons and the count to the bottom, so they line up in cards
 * of the same height. A count of 0 reads "No items yet".
 */
const SuiteCard = ({ suite, count }: SuiteCardProps) => {
  // The last three may be undefined, and each then drops its button. Currency has none of them, so
  // its card offers "Create New" alone.
  const { name, description, Icon, status, wizardPath, viewPath, importType, suitePath } = suite
  return (
    <Panel padding="sm" className="flex h-full flex-col gap-3">
      <header className="flex items-start gap-3">
        <Icon aria-hidden className="mt-1 size-5 shrink-0 text-accent" />
        <div className="grid gap-1">
          <h2 className="text-lg font-semibold">{name}</h2>
          <p className="tm-row">
            <StatusPill variant="info">Wizard Ready</StatusPill>
            <StatusPill variant={status === 'stable' ? 'success' : 'warning'}>{status}</StatusPill>
          </p>
        </div>
      </header>
      <p className="grow text-muted">{description}</p>
      <div className="flex flex-wrap gap-2">
        <ButtonLink to={wizardPath} variant="primary" className="basis-full">
          Create New
        </ButtonLink>
        {viewPath && (
          <ButtonLink to={viewPath} size="small" className="grow" title="What you have made">
            Browse Existing
          </ButtonLink>
        )}
        {importType && <ImportDefDialog type={importType} size="small" triggerClassName="grow" />}
        {suitePath && (
          <ButtonLink
            to={suitePath}
            size="small"
            className="grow"
            title={suitePath.startsWith(REFERENCE) ? "The game's own, to learn from and to start with" : undefined}
          >
            Open Suite
          </ButtonLink>
        )}
      </div>
      <p className="border-t border-line pt-2 text-sm text-muted">{count > 0 ? `${count} created` : 'No items yet'}</p>
    </Panel>
  )
}
