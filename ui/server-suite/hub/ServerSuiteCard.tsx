import { Link } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import type { HubCard } from './hubCards.ts'

/** A card that is one link to a page of the suite. */
export const ServerSuiteCard = ({ card: { page, name, description, Icon, tone } }: { card: HubCard }) => (
  <Link to={pagePath(page)} className="group rounded-[0.875rem]">
    <Panel padding="sm" className="flex h-full flex-col gap-2 transition-colors group-hover:border-accent">
      <header className="flex items-center gap-3">
        <Icon aria-hidden className={`size-5 shrink-0 ${tone}`} />
        <h3 className="text-lg font-semibold">{name}</h3>
      </header>
      <p className="grow text-muted">{description}</p>
      <p className="text-sm font-medium text-accent">Open {name} →</p>
    </Panel>
  </Link>
)
