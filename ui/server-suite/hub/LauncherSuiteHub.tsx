/*
 * Shows the entry page of the suite: a scan panel on top and two groups of links below. A scan's
 * findings go through storeFindings, which writes them to storage and returns the sentence that
 * the page then shows in a notice. The page itself only keeps that sentence, not the folders.
 */
import { useState } from 'react'
import { Link } from 'react-router'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { launcherPathsIn, loadLauncherPaths, saveLauncherPaths } from '../folders/launcherPaths.ts'
import { SmartScanButton } from '../folders/SmartScanButton.tsx'
import { type Findings, useSmartScan } from '../folders/useSmartScan.ts'
import { SuitePage } from '../SuitePage.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { storeFoundTools } from '../tools/toolFolders.ts'
import { type HubCard, LAUNCHER_HUB_CARDS, STUDIO_HUB_CARDS } from './hubCards.ts'
import { ServerSuiteCard } from './ServerSuiteCard.tsx'

function storeFindings(findings: Findings): string {
  // Saving replaces the whole record, so the stored folders are spread first and the findings laid
  // over them. With ouroRoot "A" and clientRoot "B" stored and only clientRoot "C" found, "A" and
  // "C" are saved. Without the load, "A" would be lost.
  saveLauncherPaths({ ...loadLauncherPaths(), ...launcherPathsIn(findings) })
  storeFoundTools(findings)
  // These are the raw keys of the findings, so the notice reads like "Found ouroRoot, clientRoot".
  const found = Object.keys(findings)
  return found.length > 0 ? `Found ${found.join(', ')}` : 'No recognized folders found.'
}

/** The start page of the Server Suite, with a card for each of its pages. */
export function LauncherSuiteHub() {
  // Empty until a scan has delivered its findings, which hides the notice. storeFindings returns a
  // sentence even for no findings, so the notice then appears too.
  const [found, setFound] = useState('')
  const smartScan = useSmartScan(findings => setFound(storeFindings(findings)))

  return (
    <SuitePage
      title="Server Suite"
      subtitle="Everything for running your server: deployment and local tooling below, plus the Server Content Studio for editing your server's canonical game data."
      back={{ to: '/', label: 'Back to Home' }}
    >
      <SuitePanel
        title="Auto-Detect My Folders"
        description="Smart Scan can find your Ouroboros, Custom Creations, City Hall, City Icon, and CityVault folders in one step."
        actions={
          <SmartScanButton smartScan={smartScan} variant="primary">
            Scan Now
          </SmartScanButton>
        }
      >
        {found && (
          <Notice tone="success" title={found}>
            <p>
              Review paths in <Link to={pagePath('LauncherSetup')}>Setup</Link> or{' '}
              <Link to={pagePath('LauncherIntegrations')}>Tool Integrations</Link>.
            </p>
          </Notice>
        )}
      </SuitePanel>
      <Cards title="Server Tools & Deployment" cards={LAUNCHER_HUB_CARDS} />
      <Cards title="Server Content Studio" cards={STUDIO_HUB_CARDS} />
    </SuitePage>
  )
}

const Cards = ({ title, cards }: { title: string; cards: readonly HubCard[] }) => (
  <section aria-label={title} className="grid gap-3">
    <h2 className="text-xl font-semibold">{title}</h2>
    <div className="grid grid-cols-[repeat(auto-fill,minmax(max(16rem,30%),1fr))] gap-4">
      {cards.map(card => (
        <ServerSuiteCard key={card.page} card={card} />
      ))}
    </div>
  </section>
)
