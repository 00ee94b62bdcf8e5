/*
 * Frames the editor for asset sources as a settings card; the card itself holds no state or logic.
 */
import { FolderTree } from 'lucide-react'
import { AssetSources } from '#ui/assets/sources/AssetSources.tsx'
import { SettingsCard } from './SettingsCard.tsx'

export const AssetSourcesCard = () => (
  <SettingsCard
    icon={FolderTree}
    title="Asset Sources"
    description="Tell Tessmark where your source assets and workspaces live."
  >
    <AssetSources />
  </SettingsCard>
)
