/*
 * Builds the picture template for power icons in memory: a background sphere, rings, glyphs and a
 * manifest that names them. Rows of the tables become pairs of a drawing and an entry; the drawing
 * goes through a mask and a relief to a PNG, and the entry goes into the manifest. An entry's url
 * is also the key of its file, so the two cannot differ.
 */
import { join } from 'node:path'
import { writeGreyPng } from '../png.mjs'
import { freeIconPath } from './freeIcons.mjs'
import { drawMasks } from './masks.mjs'
import { drawRelief, drawSphere } from './relief.mjs'
import { OWN_SHAPES, POWER_TYPES, RINGS } from './templateTable.mjs'

const FOLDER = 'icon-studio/template'
/** The glyph's box within the sphere. */
const GLYPH_SIZE = 21
const GLYPH_LOOK = { bevel: 2, darkest: 0.62, outline: 1.1 }
const RING_LOOK = { bevel: 0.8, darkest: 0.84, outline: 0.6 }

function readGlyph(row) {
  const [id, name, shape] = row.split('|').map(cell => cell.trim())
  // The last slash ends the category: "Ranged Damage/Minor" gives "Ranged Damage", while "Hold"
  // has no slash and gets no category at all.
  const slash = name.lastIndexOf('/')
  return {
    drawing: placeGlyph(OWN_SHAPES[shape] ?? freeIconPath(shape)),
    entry: { id, name, url: `${FOLDER}/glyphs/${id}.png`, ...(slash > 0 && { category: name.slice(0, slash) }) },
  }
}

const readRing = ([id, name, drawing]) => ({ drawing, entry: { id, name, url: `${FOLDER}/rings/${id}.png` } })

function placeGlyph(path) {
  // The glyph keeps the same margin on all sides: (32 - 21) / 2 = 5.5 units.
  const corner = (32 - GLYPH_SIZE) / 2
  return `<path transform="translate(${corner} ${corner}) scale(${GLYPH_SIZE / 32})" d="${path}" fill="#fff"/>`
}

const entriesOf = pictures => pictures.map(({ entry }) => entry)

async function drawPictures(pictures, look) {
  // All drawings go into one call, and each mask is matched to its entry by index, so the order
  // must stay the same.
  const masks = await drawMasks(pictures.map(({ drawing }) => drawing))
  return pictures.map(({ entry }, index) => [entry.url, writeGreyPng(drawRelief(masks[index], look), 32)])
}

/** What power icons are put together from, by the path of each file. */
export async function drawTemplate() {
  const rings = RINGS.map(readRing)
  const types = POWER_TYPES.map(([id, name, rows]) => ({ id, name, glyphs: rows.split('\n').map(readGlyph) }))
  const background = { url: `${FOLDER}/background.png` }
  const manifest = {
    background,
    rings: entriesOf(rings),
    powerTypes: types.map(({ id, name, glyphs }) => ({ id, name, subgroups: entriesOf(glyphs) })),
  }
  const files = [
    [background.url, writeGreyPng(drawSphere(), 32)],
    ...(await drawPictures(rings, RING_LOOK)),
    ...(await drawPictures(
      types.flatMap(({ glyphs }) => glyphs),
      GLYPH_LOOK,
    )),
    [`${FOLDER}/manifest.json`, `${JSON.stringify(manifest, null, 2)}\n`],
  ]
  return Object.fromEntries(files.map(([path, content]) => [join('ui/shell/public', path), content]))
}
