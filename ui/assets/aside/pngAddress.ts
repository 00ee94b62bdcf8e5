import type { Pixels } from '../textures/pixels.ts'

/** Draws pixels and answers the picture as an address that holds it whole. */
export async function pngAddress({ width, height, data }: Pixels): Promise<string> {
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.putImageData(new ImageData(data, width, height), 0, 0)
  const png = await canvas.convertToBlob({ type: 'image/png' })
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(new Error('The picture could not be drawn.'))
    reader.readAsDataURL(png)
  })
}
