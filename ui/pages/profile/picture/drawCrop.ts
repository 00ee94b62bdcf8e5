/*
 * Paints a chosen picture on a canvas in two ways: as a live preview with a frame, and as the
 * finished JPEG. Both paths size a canvas, place the picture by the same preview size, zoom and
 * offset, and then draw it. The finished crop also converts that placement from the frame to the
 * output's size, so cropPicture must get the size that the preview was drawn with, or the result
 * won't match the frame.
 */
import {
  type Box,
  type CropTarget,
  frameIn,
  placeInOutput,
  placePicture,
  type Point,
  type Size,
} from './cropGeometry.ts'

const JPEG_QUALITY = 0.95

/** How far the user has zoomed and moved the picture. */
export interface CropView {
  zoom: number
  offset: Point
}

export interface Crop extends CropView {
  picture: HTMLImageElement
  target: CropTarget
}

const sizeOf = (picture: HTMLImageElement): Size => ({ width: picture.naturalWidth, height: picture.naturalHeight })

function startDrawing(canvas: HTMLCanvasElement, { width, height }: Size): CanvasRenderingContext2D {
  // Setting the size also clears the canvas and resets its drawing state, so the dashes of the
  // last preview don't carry over.
  canvas.width = width
  canvas.height = height
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This window cannot draw pictures.')
  return context
}

const drawPicture = (context: CanvasRenderingContext2D, picture: HTMLImageElement, { x, y, width, height }: Box) =>
  context.drawImage(picture, x, y, width, height)

/** Draws the preview. Parts outside the frame are darker. */
export function drawPreview(canvas: HTMLCanvasElement, { picture, target, zoom, offset }: Crop): void {
  const preview = { width: canvas.clientWidth, height: canvas.clientHeight }
  const context = startDrawing(canvas, preview)
  drawPicture(context, picture, placePicture(preview, sizeOf(picture), zoom, offset))

  const { x, y, width, height } = frameIn(preview, target)
  context.beginPath()
  context.rect(0, 0, preview.width, preview.height)
  context.rect(x, y, width, height)
  context.fillStyle = 'rgb(0 0 0 / 0.5)'
  // The area inside the frame lies in both rectangles. The even-odd rule leaves it unfilled, so
  // only the surroundings get darker.
  context.fill('evenodd')
  context.setLineDash([5, 5])
  context.lineWidth = 2
  context.strokeStyle = 'rgb(255 255 255 / 0.8)'
  context.strokeRect(x, y, width, height)
}

/** Returns what is inside the frame, as a data URL of a JPEG. Areas that the picture doesn't cover are black. */
export function cropPicture(preview: Size, { picture, target, zoom, offset }: Crop): string {
  const canvas = document.createElement('canvas')
  const context = startDrawing(canvas, target.output)
  // A new context fills with opaque black, so no colour is set. This has to come before the
  // picture, or it would cover it.
  context.fillRect(0, 0, target.output.width, target.output.height)
  const placed = placePicture(preview, sizeOf(picture), zoom, offset)
  drawPicture(context, picture, placeInOutput(placed, frameIn(preview, target), target.output))
  return canvas.toDataURL('image/jpeg', JPEG_QUALITY)
}
