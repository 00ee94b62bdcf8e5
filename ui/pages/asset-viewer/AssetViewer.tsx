import { AssetBrowser } from '#ui/assets/browser/AssetBrowser.tsx'
import './asset-viewer.css'

/** The page for browsing the game's folders and archives. */
export const AssetViewer = () => (
  <div className="tm-asset-viewer">
    <h1>Asset Viewer</h1>
    <AssetBrowser />
  </div>
)
