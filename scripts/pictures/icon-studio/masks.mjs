import { withBrowserPage } from '../browserPage.mjs'

/** So many points of a mask for each pixel of a picture, in both directions. */
export const FINENESS = 8
export const MASK_SIZE = 32 * FINENESS

/** How much of each point a drawing covers, from 0 to 1. The drawings are SVG in a box of 32 units. */
export const drawMasks = drawings =>
  withBrowserPage(async page => {
    const masks = []
    for (const drawing of drawings) {
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${MASK_SIZE}" height="${MASK_SIZE}" viewBox="0 0 32 32">${drawing}</svg>`
      const alphas = await page.evaluate(readAlphas, { svg, size: MASK_SIZE })
      masks.push(Float32Array.from(Buffer.from(alphas, 'base64'), alpha => alpha / 255))
    }
    return masks
  })

/** Runs in the browser. */
async function readAlphas({ svg, size }) {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const canvas = new OffscreenCanvas(size, size)
  const context = canvas.getContext('2d')
  context.drawImage(image, 0, 0)
  const { data } = context.getImageData(0, 0, size, size)
  let text = ''
  for (let at = 3; at < data.length; at += 4) text += String.fromCharCode(data[at])
  return btoa(text)
}
