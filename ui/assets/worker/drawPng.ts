/*
 * Encodes pixels as a PNG blob on an `OffscreenCanvas`, which needs no document.
 */
import type { Pixels } from '../textures/pixels.ts'

export function drawPng({ width, height, data }: Pixels): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.putImageData(new ImageData(data, width, height), 0, 0)
  return canvas.convertToBlob({ type: 'image/png' })
}
