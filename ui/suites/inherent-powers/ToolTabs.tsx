import { Link, useSearchParams } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'

const TOOLS = [
  { tab: 'mechanics', label: 'Inherent Powers' },
  { tab: 'legacy', label: 'Single Power (advanced)' },
] as const

/** Tabs for the two editors of inherent powers: for a whole mechanic, or for a single power. */
export function ToolTabs() {
  const [query] = useSearchParams()
  const current = query.get('tab') === 'legacy' ? 'legacy' : 'mechanics'
  return (
    <nav aria-label="Kinds of inherent powers" className="tm-tabs-list">
      {TOOLS.map(({ tab, label }) => (
        <Link
          key={tab}
          to={pagePath(`CreateInherentPower?tab=${tab}`)}
          className="tm-tab content-center"
          aria-current={tab === current ? 'page' : undefined}
          data-state={tab === current ? 'active' : 'inactive'}
        >
          {label}
        </Link>
      ))}
    </nav>
  )
}
