import { withBrowserPage } from './browserPage.mjs'
import { drawLogo } from './logo.mjs'

const ICO_SIZES = [16, 24, 32, 48, 64, 128, 256]

/** The Windows icon: a table of contents, then one PNG for each size. */
function packIco(pngs) {
  const head = Buffer.alloc(6 + 16 * pngs.length)
  head.writeUInt16LE(1, 2)
  head.writeUInt16LE(pngs.length, 4)
  let offset = head.length
  for (const [index, png] of pngs.entries()) {
    const entry = 6 + 16 * index
    // A byte holds no 256: 0 stands for it.
    head.fill(ICO_SIZES[index] % 256, entry, entry + 2)
    head.writeUInt16LE(1, entry + 4)
    head.writeUInt16LE(32, entry + 6)
    head.writeUInt32LE(png.length, entry + 8)
    head.writeUInt32LE(offset, entry + 12)
    offset += png.length
  }
  return Buffer.concat([head, ...pngs])
}

/** Logo and program icons, by the path of their file. */
export const drawIcons = () => withBrowserPage(drawOn)

async function drawOn(page) {
  const draw = async (svg, size) => {
    await page.setViewportSize({ width: size, height: size })
    await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${svg}`)
    return page.screenshot({ omitBackground: true })
  }

  const icon = drawLogo({ plate: true })
  const sizes = []
  for (const size of ICO_SIZES) sizes.push(await draw(icon, size))
  return {
    'ui/shell/public/branding/logo-full.png': await draw(drawLogo(), 512),
    'ui/shell/public/branding/app-icon-placeholder.png': await draw(icon, 256),
    'buildResources/icon.png': await draw(icon, 512),
    'buildResources/icon.ico': packIco(sizes),
  }
}
