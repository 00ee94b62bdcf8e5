/*
 * Offers a scan for each outside tool and shows the cards where their folders are set and checked.
 * The page and the cards share what they know through the stored configs: a scan writes its
 * findings there, and the cards read them when they are mounted.
 */
import { FolderSearch } from 'lucide-react'
import { useState } from 'react'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { loadLauncherPaths } from '../folders/launcherPaths.ts'
import { useSmartScan } from '../folders/useSmartScan.ts'
import { SuitePage } from '../SuitePage.tsx'
import { CityHallCard } from './CityHallCard.tsx'
import { CityIconCard } from './CityIconCard.tsx'
import { CityVaultCard } from './CityVaultCard.tsx'
import { cityHallConfig, storeFoundTools } from './toolFolders.ts'

/**
 * A whole entry is passed to `scan`, so `findingKey` has to be a name that the scan knows.
 */
const TOOLS = [
  { label: 'City Hall', findingKey: 'cityHallRoot' },
  { label: 'City Icon', findingKey: 'cityIconRoot' },
  { label: 'CityVault', findingKey: 'cityVaultRoot' },
] as const

/** The outside tools that this program works with. */
export function LauncherIntegrations() {
  // React calls the loader for the first render only, so the page keeps the creations folder as it
  // was on opening.
  const [{ creationsRoot }] = useState(loadLauncherPaths)
  const [scans, setScans] = useState(0)
  const { scan, scanning } = useSmartScan(findings => {
    // Storing has to come before counting: the count is the key of the cards, and going from 0 to
    // 1 mounts new ones that read the store at once.
    storeFoundTools(findings)
    setScans(count => count + 1)
  })

  return (
    <SuitePage
      title="Tool Integrations"
      subtitle="Scan and configure City Hall, City Icon, and CityVault. Each tool is optional and degrades gracefully when missing."
      actions={TOOLS.map(tool => (
        <WorkButton key={tool.label} icon={FolderSearch} working={scanning} onClick={() => scan(tool)}>
          Scan for {tool.label}
        </WorkButton>
      ))}
    >
      <WhatThisDoes title="About external tools">
        Tessmark does not modify external tool files automatically. These integrations provide discovery, safe folder
        actions, and clear manual fallbacks.
      </WhatThisDoes>
      <ToolCards key={scans} creationsRoot={creationsRoot} />
    </SuitePage>
  )
}

/**
 * The cards of the tools. They are mounted again after each scan, so that every card reads and checks what is stored
 * now.
 */
function ToolCards({ creationsRoot }: { creationsRoot: string }) {
  // Read once per mount, for the check of City Icon.
  const [{ cityHallRoot }] = useState(cityHallConfig.load)
  return (
    <>
      <CityHallCard creationsRoot={creationsRoot} />
      <div className="form-grid">
        <CityIconCard cityHallRoot={cityHallRoot} />
        <CityVaultCard />
      </div>
    </>
  )
}
