import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { withBrowserPage } from './browserPage.mjs'
import { drawLogo } from './logo.mjs'

/** What Windows' installers leave beside their text. */
const WIDTH = 164
const HEIGHT = 314

const CITY = join(import.meta.dirname, '../../ui/shell/public/branding/statesman-blue.png')

/** An uncompressed bitmap, the only form that installers take: its lines go from the bottom up, in blue, green and red. */
function writeBmp(pixels) {
  const line = Math.ceil((WIDTH * 3) / 4) * 4
  const file = Buffer.alloc(54 + line * HEIGHT)
  file.write('BM')
  file.writeUInt32LE(file.length, 2)
  file.writeUInt32LE(54, 10)
  file.writeUInt32LE(40, 14)
  file.writeInt32LE(WIDTH, 18)
  file.writeInt32LE(HEIGHT, 22)
  file.writeUInt16LE(1, 26)
  file.writeUInt16LE(24, 28)
  for (let y = 0; y < HEIGHT; y++) {
    for (let x = 0; x < WIDTH; x++) {
      const [red, green, blue] = pixels.slice((y * WIDTH + x) * 4)
      file.set([blue, green, red], 54 + (HEIGHT - 1 - y) * line + x * 3)
    }
  }
  return file
}

/** Runs in the page: the pixels of a picture, four numbers each. */
async function readPixels(address) {
  const image = new Image()
  image.src = address
  await image.decode()
  const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')
  canvas.drawImage(image, 0, 0)
  return [...canvas.getImageData(0, 0, image.width, image.height).data]
}

const dataAddress = png => `data:image/png;base64,${png.toString('base64')}`

/** The picture on the installer's first and last page: the city by night, and the logo over it. */
export const drawInstallerPicture = () =>
  withBrowserPage(async page => {
    await page.setViewportSize({ width: WIDTH, height: HEIGHT })
    await page.setContent(`<style>
      body { margin: 0; height: 100vh; background: linear-gradient(#0b1424 30%, #0b142400 75%), url(${dataAddress(readFileSync(CITY))}) 62% 100% / auto 80% #0b1424 }
      svg { display: block; width: 112px; padding: 30px 26px }
    </style>${drawLogo()}`)
    const pixels = await page.evaluate(readPixels, dataAddress(await page.screenshot()))
    return { 'buildResources/installer.bmp': writeBmp(pixels) }
  })
