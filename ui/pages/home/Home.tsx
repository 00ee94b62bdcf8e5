/*
 * Puts the home page together from one read of the user's creations. `Home` calls `useCreations`
 * and passes the result down: whole to `Hero`, as a total and a flag to `Workshop`, and as the
 * list of powersets to `OnboardingChecklist`. The workbench tiles and the guides come from
 * constant tables instead, and `UpdatesCard` gets no content at all.
 */
import { ArrowRight } from 'lucide-react'
import { Link } from 'react-router'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { countCreations, useCreations } from '#ui/tools/creations/creations.ts'
import { Hero } from './Hero.tsx'
import { OnboardingChecklist } from './OnboardingChecklist.tsx'
import { UpdatesCard } from './UpdatesCard.tsx'
import { WORKBENCH_TILES } from './workbenchTiles.ts'
import { Workshop } from './Workshop.tsx'
import './home.css'

/**
 * The cards at the foot of the page, in this order. `to` is also the React key, so two guides must
 * not lead to the same path.
 */
const GUIDES = [
  {
    to: pagePath('QuickstartTemplates'),
    title: 'Quickstart templates',
    summary: 'Role-based starting points with proven build references.',
    text: 'Choose a role and get local recommendations for powersets, stats, and progression.',
  },
  {
    to: pagePath('PowerProgressionSimulator'),
    title: 'Power progression',
    summary: 'See an archetype’s journey from level 1 to 50.',
    text: 'Visualise stat growth, power unlocks, and gameplay milestones before exporting.',
  },
]

/** The program's first page. */
export function Home() {
  // `Hero` and `Workshop` both get their total from this object by `countCreations`, so the
  // numbers agree within a render. The checklist needs the powersets themselves, because it links
  // to the first one and looks for powers in all of them. The headings' ids below are what
  // `aria-labelledby` refers to, so a renamed id must be changed in both places, and for the
  // workbench in three.
  const content = useCreations()
  return (
    <>
      <Hero content={content} />
      <PageContainer className="grid gap-8 pt-5">
        <section aria-labelledby="workbench" className="grid gap-3">
          <h2 id="workbench" className="text-xl font-semibold">
            Workbench
          </h2>
          <nav aria-labelledby="workbench" className="tm-workbench">
            {WORKBENCH_TILES.map(({ to, label, description, Icon }) => (
              <Link key={to} to={to} className="tm-tile">
                <Icon aria-hidden />
                <strong>{label}</strong>
                <small>{description}</small>
                <ArrowRight aria-hidden className="tm-tile-arrow" />
              </Link>
            ))}
          </nav>
        </section>

        <section aria-labelledby="your-creations" className="grid gap-3">
          <header className="flex items-center justify-between">
            <h2 id="your-creations" className="text-xl font-semibold">
              Your creations
            </h2>
            <Link to={pagePath('UserProfile')} className="tm-more">
              View profile <ArrowRight aria-hidden />
            </Link>
          </header>
          <Workshop forged={countCreations(content)} hasPowerset={content.powersets.length > 0} />
          <OnboardingChecklist powersets={content.powersets} />
        </section>

        <section aria-labelledby="updates" className="grid gap-3">
          <h2 id="updates" className="text-xl font-semibold">
            Tessmark updates
          </h2>
          <UpdatesCard compact />
        </section>

        <div className="form-grid">
          {GUIDES.map(({ to, title, summary, text }) => (
            <Link key={to} to={to} className="tm-tile">
              <strong>{title}</strong>
              <span>{summary}</span>
              <small>{text}</small>
              <ArrowRight aria-hidden className="tm-tile-arrow" />
            </Link>
          ))}
        </div>
      </PageContainer>
    </>
  )
}
