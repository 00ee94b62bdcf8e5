/** The width and height of an icon in pixels. Shapes are drawn in coordinates from 0 to this size. */
export const ICON_SIZE = 32

export function createIconCanvas(size = ICON_SIZE): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = size
  canvas.height = size
  return canvas
}

/**
 * Keeps the canvas in main memory, because its pixels are often read back, and turns off smoothing, so that they stay
 * sharp.
 */
export function contextOf(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context) throw new Error('This window cannot draw pictures.')
  context.imageSmoothingEnabled = false
  return context
}

/** Paints a new canvas of any size, in coordinates from 0 to 32. */
export function paintIcon(size: number, paint: (context: CanvasRenderingContext2D) => void): HTMLCanvasElement {
  const canvas = createIconCanvas(size)
  const context = contextOf(canvas)
  context.scale(size / ICON_SIZE, size / ICON_SIZE)
  paint(context)
  return canvas
}

const imageCanvases = new WeakMap<HTMLImageElement, HTMLCanvasElement>()

/** Copies a picture to a canvas in its own size. The same picture always gives the same canvas. */
export function imageToCanvas(image: HTMLImageElement | null): HTMLCanvasElement | null {
  if (!image) return null
  const known = imageCanvases.get(image)
  if (known) return known
  const canvas = createIconCanvas(image.naturalWidth || ICON_SIZE)
  contextOf(canvas).drawImage(image, 0, 0)
  imageCanvases.set(image, canvas)
  return canvas
}

/** Sets the target's size, and fills it with the source. */
export function drawIconToCanvas(target: HTMLCanvasElement, source: CanvasImageSource, size: number) {
  // Setting the size also clears the canvas.
  target.width = size
  target.height = size
  contextOf(target).drawImage(source, 0, 0, size, size)
}

export function resizeIconCanvas(source: CanvasImageSource, size: number): HTMLCanvasElement {
  const canvas = createIconCanvas(size)
  drawIconToCanvas(canvas, source, size)
  return canvas
}
