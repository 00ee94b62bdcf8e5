/** A template picture on its way, there, or failed for as long as the page lives. */
type ImageEntry = {
  status: 'loading' | 'error' | 'ready'
  img: HTMLImageElement | null
  promise: Promise<HTMLImageElement | null>
}

export const iconImageCache = new Map<string, ImageEntry>()

export const iconAssetUrl = (path: string | null) => (path ? `./${path}` : '')

/** The picture, or null when it cannot be shown. Whoever asks for the same one shares its load. */
export function preloadIconImage(path: string | null): Promise<HTMLImageElement | null> {
  const url = iconAssetUrl(path)
  if (!url) return Promise.resolve(null)
  const known = iconImageCache.get(url)
  if (known) return known.promise

  const image = new Image()
  image.src = url
  const entry: ImageEntry = {
    status: 'loading',
    img: null,
    promise: image.decode().then(
      () => {
        entry.status = 'ready'
        entry.img = image
        return image
      },
      () => {
        entry.status = 'error'
        return null
      },
    ),
  }
  iconImageCache.set(url, entry)
  return entry.promise
}

/** Settles when every picture has, and never fails. */
export const preloadImages = (paths: readonly (string | null)[]) =>
  Promise.all([...new Set(paths.filter(Boolean))].map(preloadIconImage))

/** The picture, if it is there already. */
export const getCachedIconImage = (path: string | null) => iconImageCache.get(iconAssetUrl(path))?.img ?? null
