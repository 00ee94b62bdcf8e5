/*
 * Tests icon drawing at the level of single pixels, then the studio as a user meets it. The
 * drawing functions need a browser's canvas, so they are loaded into the page and called there,
 * with plain arrays going in and out. The later tests work through the visible controls: they move
 * the focus among the symbols, compare two exported sizes, make a save fail once, and find the
 * icon again from another page and after a restart.
 */
import type { Download, Page } from '@playwright/test'
import { readFileSync } from 'node:fs'
import type { extractGlyphHighlights } from '#ui/icons/drawing/extractGlyphHighlights.ts'
import type { tintIconLayer } from '#ui/icons/drawing/tintIconLayer.ts'
import { loadIntoPage } from './pageModule.ts'
import { expect, startProgram, test } from './program.ts'

/**
 * These declarations give types only. The values appear in the page once loadIntoPage has run, so
 * the names must match the ones passed to it.
 */
declare global {
  var tinting: { tintIconLayer: typeof tintIconLayer }
  var highlights: { extractGlyphHighlights: typeof extractGlyphHighlights }
}

/**
 * The fill that each call of tint starts from; a case names only what it changes.
 */
const FILL = { mode: 'solid', colorA: '#020602', colorB: '#000000', angle: 90, flat: false, intensity: 1 } as const
const GREY = [128, 128, 128, 255]
const WHITE = [255, 255, 255, 255]

test('layers take their colours pixel by pixel', async ({ page }) => {
  await loadIntoPage(page, 'ui/icons/drawing/tintIconLayer.ts', 'tinting')
  await loadIntoPage(page, 'ui/icons/drawing/extractGlyphHighlights.ts', 'highlights')

  // Puts a single pixel on a canvas, tints it and reads it back. The function runs in the page and
  // cannot see variables from here, so everything it needs is passed as an argument.
  const tint = (pixel: number[], fill: object, smart = true) =>
    page.evaluate(
      ([color, changes, isSmart, start]) => {
        const layer = document.createElement('canvas')
        layer.width = layer.height = 1
        layer.getContext('2d')?.putImageData(new ImageData(Uint8ClampedArray.from(color), 1, 1), 0, 0)
        const tinted = globalThis.tinting.tintIconLayer(layer, { ...start, ...changes }, 1, { smart: isSmart })
        return Array.from(tinted.getContext('2d')?.getImageData(0, 0, 1, 1).data ?? [])
      },
      [pixel, fill, smart, FILL] as const,
    )

  // White takes the colour whole, the darkest fifth none of it.
  expect(await tint(WHITE, {})).toEqual([2, 6, 2, 255])
  // 51 is exactly a fifth of 255, the upper end of the part that keeps its own colour.
  expect(await tint([51, 51, 51, 255], { colorA: '#ff0000' })).toEqual([51, 51, 51, 255])
  // Halfway from 255 to 2 is 128.5, which is 129.
  expect(await tint(WHITE, { intensity: 0.5 })).toEqual([129, 131, 129, 255])
  // The smart way keeps part of the grey, so green and blue only fall to 71. Without it, in the
  // next case, the colour is simply scaled by brightness: red 255 × 128 / 255 is 128, and the
  // others become 0.
  expect(await tint(GREY, { colorA: '#ff0000' })).toEqual([128, 71, 71, 255])
  expect(await tint(GREY, { colorA: '#ff0000' }, false)).toEqual([128, 0, 0, 255])
  // A flat fill ignores both shading and intensity: #4080c0 is 64, 128, 192, and it arrives whole
  // although the intensity is a half.
  expect(await tint(GREY, { flat: true, colorA: '#4080c0', intensity: 0.5 })).toEqual([64, 128, 192, 255])
  expect(await tint([9, 99, 199, 255], { mode: 'none' })).toEqual([9, 99, 199, 255])
  expect(await tint([0, 0, 0, 0], {})).toEqual([0, 0, 0, 0])

  const alphas = await page.evaluate(() => {
    const glyph = document.createElement('canvas')
    glyph.width = glyph.height = 2
    // Against the brightest grey, 100: all of it, three quarters, a little more, and nothing drawn.
    const greys = [100, 75, 85].flatMap(grey => [grey, grey, grey, 255])
    glyph.getContext('2d')?.putImageData(new ImageData(Uint8ClampedArray.from([...greys, 0, 0, 0, 0]), 2, 2), 0, 0)
    const bright = globalThis.highlights.extractGlyphHighlights(glyph, 2)
    const data = bright?.getContext('2d')?.getImageData(0, 0, 2, 2).data ?? []
    // Each pixel has four numbers and the fourth is its alpha. The results follow the order of the
    // greys: 100 stays full, 75 vanishes, 85 lies between them and gets 118, and the empty pixel
    // stays empty.
    return Array.from(data).filter((_, at) => at % 4 === 3)
  })
  expect(alphas).toEqual([255, 0, 118, 0])
})

/** Every pixel of a downloaded picture, a row for each line. */
async function readPixels(page: Page, picture: Download) {
  // The page cannot open the downloaded file by its path, so the content is handed over as a data
  // address and decoded there.
  const file = readFileSync(await picture.path()).toString('base64')
  return page.evaluate(async address => {
    const image = new Image()
    image.src = address
    await image.decode()
    const canvas = document.createElement('canvas')
    const { naturalWidth: width, naturalHeight: height } = image
    Object.assign(canvas, { width, height })
    const context = canvas.getContext('2d')
    context?.drawImage(image, 0, 0)
    // Viewing the same bytes in groups of four turns each pixel into one number, so two pixels are
    // equal when their numbers are. At a width of 32, row 1 is the slice from 32 to 64.
    const pixels = new Uint32Array(context?.getImageData(0, 0, width, height).data.buffer ?? new ArrayBuffer())
    return Array.from({ length: height }, (_, row) => Array.from(pixels.subarray(row * width, (row + 1) * width)))
  }, `data:image/png;base64,${file}`)
}

test('the symbols are one stop for the Tab key, and the arrow keys lead through them', async ({ page, program }) => {
  await program.goTo('/IconStudio?tab=emblem')
  const symbols = page.locator('.tm-icon-list').getByRole('button')
  await expect(symbols.nth(8)).toBeVisible()
  await page.getByLabel('Symbol category').focus()
  await page.keyboard.press('Tab')
  // Home makes the starting point certain, whichever symbol the Tab key reached.
  await page.keyboard.press('Home')
  await expect(symbols.first()).toBeFocused()
  await page.keyboard.press('ArrowDown')
  // One step down goes from the first symbol to the fifth, so a row holds four.
  await expect(symbols.nth(4)).toBeFocused()
  await page.keyboard.press('Tab')
  // A single Tab must leave the whole list, so no symbol may have the focus now.
  await expect(symbols.and(page.locator(':focus'))).toHaveCount(0)
})

test('an icon is composed, exported, kept, picked for a power, and there after a restart', async ({
  page,
  program,
}) => {
  test.slow()
  const exportAs = async (size: string) => {
    // Waiting for the download begins before the click, or a quick one could be missed.
    const [file] = await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: size }).click()])
    return file
  }
  await program.goTo('/IconStudio?kind=power&glyph=hold&ring=cone&preset=fire&name=Iron%20Grip')
  await expect(page.getByLabel('Icon name', { exact: true })).toHaveValue('Iron Grip')
  await expect(page.getByRole('button', { name: 'Cone', exact: true }).first()).toHaveAttribute('aria-pressed', 'true')

  await page.getByRole('button', { name: 'Apply Ice preset' }).click()
  const small = await exportAs('32×32')
  expect(small.suggestedFilename()).toBe('powericon_iron_grip.png')
  const pixels = await readPixels(page, small)
  // Repeats every pixel sideways and every row downwards: a row a, b becomes a, a, b, b, twice.
  // The larger export must equal this exactly, so any smoothing between pixels would fail.
  const doubled = pixels.flatMap(row => Array.from({ length: 2 }, () => row.flatMap(pixel => [pixel, pixel])))
  expect(await readPixels(page, await exportAs('64×64'))).toEqual(doubled)

  await page.evaluate(() => {
    // Only the first write fails. The replacement puts the real setItem back before it throws, so
    // the second click on save gets through.
    const real = Object.getOwnPropertyDescriptor(Storage.prototype, 'setItem')
    Storage.prototype.setItem = () => {
      if (real) Object.defineProperty(Storage.prototype, 'setItem', real)
      throw new DOMException('Made up', 'QuotaExceededError')
    }
  })
  const save = page.getByRole('button', { name: 'Save to Icon Library' })
  await save.click()
  await expect(page.getByText('Save failed:')).toBeVisible()
  await save.click()
  await expect(page.getByText('Saved “Iron Grip” to the Icon Library')).toBeVisible()

  await test.step('a second icon of the same file name is saved under another', async () => {
    const name = page.getByLabel('Icon name', { exact: true })
    // The names differ, but both lead to the file name powericon_iron_grip.png, so saving has to
    // ask first.
    await name.fill('iron grip!')
    await save.click()
    const question = page.getByRole('alertdialog')
    await expect(question).toContainText('“Iron Grip” in your library is powericon_iron_grip.png as well')
    await question.getByRole('button', { name: 'Change the name' }).click()
    await name.fill('Iron Fist')
    await save.click()
    await expect(page.getByText('Saved “Iron Fist” to the Icon Library')).toBeVisible()
  })

  await program.goTo('/CreateTemporaryPower')
  await page.getByRole('button', { name: 'Browse Icon Studio Library' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Iron Grip' }).click()
  await expect(page.getByLabel('Icon Reference')).toHaveValue('powericon_iron_grip.png')

  await program.stop()
  // The same folder is opened again, so the library can only come from what was stored there.
  const later = await startProgram(program.folder)
  await later.pastSplash()
  await later.goTo('/IconStudio?tab=library')
  const saved = later.page.getByRole('article', { name: 'Iron Grip' })
  await expect(saved.locator('img')).toBeVisible()
  await saved.getByRole('button', { name: 'Load' }).click()
  await expect(later.page.getByLabel('Icon name', { exact: true })).toHaveValue('Iron Grip')
  // This colour comes from the Ice preset, which was applied after the address had asked for fire,
  // so loading brings back the icon as it was saved.
  await expect(later.page.getByLabel('Color A (start)').first()).toHaveValue('#7fe0ff')
  await later.stop()
})
