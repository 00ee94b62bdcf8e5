/*
 * Builds the overview tab: a welcome panel, links to the hubs, and a dashboard that the user can
 * arrange. The dashboard takes its layouts and the functions that change them from one hook, and
 * passes them to the selector, the widget grid and two dialogs. Changes to the grid or to a
 * layout's settings go through the same save function.
 */
import { Boxes, Hammer, LayoutDashboard, LibraryBig, Plus, Rocket } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import type { LocalUserProfile } from '#ui/data/localProfile.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import type { Creations } from '#ui/tools/creations/creations.ts'
import { CreateLayoutDialog } from './CreateLayoutDialog.tsx'
import { CustomizeDashboardDialog } from './CustomizeDashboardDialog.tsx'
import { FALLBACK_DASHBOARD_WIDGETS, suggestLayoutName } from './dashboardLayouts.ts'
import { LayoutSelector } from './LayoutSelector.tsx'
import { useDashboardLayouts } from './useDashboardLayouts.ts'
import { WelcomePanel } from './WelcomePanel.tsx'
import { WidgetGrid } from './WidgetGrid.tsx'
import './dashboard.css'

/**
 * The path also serves as the React key of a link, so each entry needs a different page.
 */
const HUBS = [
  { to: pagePath('CreationSuiteHub'), title: 'Creation Suite', text: 'All content creators', Icon: Hammer },
  { to: pagePath('LauncherSuiteHub'), title: 'Server Suite', text: 'Deploy & server content', Icon: Rocket },
  { to: pagePath('AssetViewer'), title: 'Asset Viewer', text: 'GEO & PIGG inspection', Icon: Boxes },
  { to: pagePath('ReferenceLibrary'), title: 'Reference Library', text: 'Source-faithful data', Icon: LibraryBig },
]

interface DashboardOverviewProps {
  user: LocalUserProfile
  /**
   * Goes to both the welcome panel and the dashboard, so their numbers come from the same records.
   */
  content: Creations
  /**
   * Called when the user asks for all content. The parent owns the tabs, so the switch happens
   * there.
   */
  onViewContent: () => void
}

/** The first tab of the profile: a summary, links to the suites, and the dashboard. */
export const DashboardOverview = ({ user, content, onViewContent }: DashboardOverviewProps) => (
  <div className="grid gap-5">
    <WelcomePanel user={user} content={content} onViewContent={onViewContent} />
    <hr className="border-line" />
    <nav aria-label="Hubs" className="grid gap-3 sm:grid-cols-2 lg:grid-cols-4">
      {HUBS.map(({ to, title, text, Icon }) => (
        <Link key={to} to={to} className="tm-panel tm-hub" data-variant="subtle">
          <Icon aria-hidden />
          <span>
            <strong>{title}</strong>
            <small>{text}</small>
          </span>
        </Link>
      ))}
    </nav>
    <Dashboard content={content} />
  </div>
)

/**
 * Connects the layouts with the controls that choose, edit, create and delete them.
 */
function Dashboard({ content }: { content: MyContent }) {
  // The hook is called once and its results are shared, so the selector, the grid and the dialogs
  // agree on the current layout.
  const { layouts, current, select, create, saveDashboardLayout, remove } = useDashboardLayouts()
  // One value covers both dialogs, so they can't be open together. Undefined means that neither
  // is.
  const [dialog, setDialog] = useState<'create' | 'customize'>()
  const close = () => setDialog(undefined)

  // While no layout is current, the grid shows the fallback widgets. A dialog is only mounted
  // while it is open, so its draft starts afresh from the current layout or a new suggestion each
  // time. A change in the grid sends only the widgets to the save function, while the customize
  // dialog also sends the name and the default flag.
  return (
    <section aria-label="Dashboard" className="grid gap-3">
      <div className="flex flex-wrap items-center gap-2">
        <LayoutSelector layouts={layouts} current={current} onSelect={select} onDelete={id => void remove(id)} />
        <Button onClick={() => setDialog('customize')}>
          <LayoutDashboard aria-hidden /> Customize
        </Button>
        <ButtonLink variant="quiet" className="ml-auto" to={pagePath('LauncherDiagnostics')}>
          Diagnostics
        </ButtonLink>
        <ButtonLink variant="quiet" to={pagePath('Incarnates')}>
          Incarnates
        </ButtonLink>
        <Button onClick={() => setDialog('create')}>
          <Plus aria-hidden /> New Layout
        </Button>
      </div>
      <WidgetGrid
        widgets={current?.widgets ?? FALLBACK_DASHBOARD_WIDGETS}
        content={content}
        onChange={widgets => void saveDashboardLayout({ widgets })}
      />
      {dialog === 'create' && (
        <CreateLayoutDialog suggestedName={suggestLayoutName(layouts)} onCreate={create} onClose={close} />
      )}
      {dialog === 'customize' && (
        <CustomizeDashboardDialog layout={current} onSave={patch => void saveDashboardLayout(patch)} onClose={close} />
      )}
    </section>
  )
}
