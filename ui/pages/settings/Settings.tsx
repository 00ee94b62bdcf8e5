/*
 * Lays out the settings page as one column of cards, from look and sound through storage, assets
 * and backups to support and app details. The cards take no props from here: each one reads and
 * stores its own settings, so they can be moved or removed independently.
 */
import { LifeBuoy } from 'lucide-react'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import { isDeveloperBuild } from '#ui/kit/buildFlavor.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { AboutCard } from './AboutCard.tsx'
import { AssetSourcesCard } from './AssetSourcesCard.tsx'
import { DeveloperCards } from './DeveloperCards.tsx'
import { GeneralCard } from './GeneralCard.tsx'
import { ProjectCard } from './ProjectCard.tsx'
import { SettingsCard } from './SettingsCard.tsx'
import { StorageCard } from './StorageCard.tsx'

/**
 * The developer cards depend on the kind of build and not on developer mode. They contain the
 * switch for that mode, so hiding them when it is off would leave no way to turn it on again from
 * this page.
 */
export const Settings = () => (
  <PageContainer className="max-w-[1024px]">
    <header className="tm-page-header">
      <p className="tm-eyebrow">{APP_NAME} controls</p>
      <h1>Settings</h1>
      <p className="tm-subtitle text-pretty">
        Tune how the app looks, sounds, and navigates, then manage storage and backups — all in one place.
      </p>
    </header>
    <div className="grid gap-5">
      <GeneralCard />
      <StorageCard />
      <AssetSourcesCard />
      <ProjectCard />
      <SettingsCard
        icon={LifeBuoy}
        title="Help & Support"
        description="Report problems or send feedback without leaving the app."
      >
        <div className="flex flex-wrap items-center gap-4">
          <ButtonLink to={pagePath('ReportIssue')}>Report Issue</ButtonLink>
          <p className="text-sm text-muted">Reports are saved locally. No account or backend is required.</p>
        </div>
      </SettingsCard>
      <AboutCard />
      {isDeveloperBuild() && <DeveloperCards />}
    </div>
  </PageContainer>
)
