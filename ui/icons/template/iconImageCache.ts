/** A template picture that is loading, loaded or failed. A failed one is not tried again until the page is reloaded. */
type ImageEntry = {
  status: 'loading' | 'error' | 'ready'
  img: HTMLImageElement | null
  promise: Promise<HTMLImageElement | null>
}

export const iconImageCache = new Map<string, ImageEntry>()

export const iconAssetUrl = (path: string | null) => (path ? `./${path}` : '')

/** Loads a picture once for all callers. Resolves to null if it can't be shown. */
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

/** Resolves when every picture has loaded or failed, and never rejects. */
export const preloadImages = (paths: readonly (string | null)[]) =>
  Promise.all([...new Set(paths.filter(Boolean))].map(preloadIconImage))

/** The picture if it has loaded, else null. */
export const getCachedIconImage = (path: string | null) => iconImageCache.get(iconAssetUrl(path))?.img ?? null
