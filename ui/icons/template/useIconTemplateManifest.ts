import { useQuery } from '@tanstack/react-query'
import { iconAssetUrl } from './iconImageCache.ts'
import { ICON_TEMPLATE_MANIFEST_PATH, type IconTemplateManifest } from './templateManifest.ts'

async function loadManifest(): Promise<IconTemplateManifest> {
  const response = await fetch(iconAssetUrl(ICON_TEMPLATE_MANIFEST_PATH))
  if (!response.ok) throw new Error(`Manifest failed to load (${response.status})`)
  return response.json()
}

/** The template's manifest, null until it has loaded. After a failure, the next page that needs it tries again. */
export function useIconTemplateManifest() {
  const { data, error } = useQuery({ queryKey: ['icon-template'], queryFn: loadManifest })
  return { manifest: data ?? null, error }
}
