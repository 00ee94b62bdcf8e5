/**
 * The logo: a T of five cut stones, like a hammer's head on a blade; the middle one is still hot.
 * A dark setting holds them, so that it reads on light and dark grounds.
 */
const ICE = { facets: ['#ffffff', '#c3dbf9', '#4f7fc0', '#24497f'], table: 'ice' }
const SKY = { facets: ['#d9ebff', '#8ab6ef', '#346199', '#1a3763'], table: 'sky' }
const SEA = { facets: ['#a9d0fb', '#5b92da', '#254c82', '#132b52'], table: 'sea' }
const EMBER = { facets: ['#fff3cf', '#ffc766', '#e2562a', '#96250f'], table: 'ember' }

/** Corners clockwise from the upper left. */
const STONES = [
  {
    corners: [
      [26, 58],
      [166, 58],
      [184, 198],
      [106, 198],
    ],
    ...SKY,
  },
  {
    corners: [
      [176, 58],
      [336, 58],
      [318, 198],
      [256, 236],
      [194, 198],
    ],
    ...EMBER,
  },
  {
    corners: [
      [346, 58],
      [486, 58],
      [406, 198],
      [328, 198],
    ],
    ...SEA,
  },
  {
    corners: [
      [188, 210],
      [251, 248],
      [251, 482],
      [212, 398],
    ],
    ...ICE,
    bevel: 13,
  },
  {
    corners: [
      [261, 248],
      [324, 210],
      [300, 398],
      [261, 482],
    ],
    ...SEA,
    bevel: 13,
  },
]

const GRADIENTS = [
  ['ice', '#f1f7ff', '#8fb8f0'],
  ['sky', '#b4d5fc', '#4a80cb'],
  ['sea', '#7fb0ee', '#2c5ea6'],
  ['ember', '#ffe08a', '#f0662b'],
  ['plate', '#24426f', '#090f1d'],
]

const points = list => list.map(corner => corner.map(c => c.toFixed(1)).join()).join(' ')

/** Where two edges meet once both have moved inwards. */
function bevelCorner([ax, ay], [bx, by], [cx, cy], bevel) {
  const before = Math.atan2(by - ay, bx - ax)
  const after = Math.atan2(cy - by, cx - bx)
  const half = (after - before) / 2
  const middle = before + half + Math.PI / 2
  const reach = bevel / Math.cos(half)
  return [bx + Math.cos(middle) * reach, by + Math.sin(middle) * reach]
}

/** Light falls from the upper left, so a facet's shade follows from where it faces. */
function drawStone({ corners, facets, table, bevel = 21 }) {
  const around = step => (_, index) => corners[(index + step + corners.length) % corners.length]
  const [before, after] = [corners.map(around(-1)), corners.map(around(1))]
  const inner = corners.map((corner, index) => bevelCorner(before[index], corner, after[index], bevel))
  const sides = corners.map((corner, index) => {
    const next = after[index]
    const turn = Math.atan2(next[1] - corner[1], next[0] - corner[0])
    const shade = facets[Math.round((1 - Math.cos(turn + 0.5)) * 1.5)]
    const shape = points([corner, next, inner[(index + 1) % corners.length], inner[index]])
    return `<polygon points="${shape}" fill="${shade}" stroke="${shade}" stroke-width=".6"/>`
  })
  return `${sides.join('')}<polygon points="${points(inner)}" fill="url(#${table})"/>`
}

const gradients = GRADIENTS.map(
  ([id, from, to]) =>
    `<linearGradient id="${id}" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
).join('')

const setting = `<g fill="#0b1424" stroke="#0b1424" stroke-width="26" stroke-linejoin="round">${STONES.map(
  ({ corners }) => `<polygon points="${points(corners)}"/>`,
).join('')}</g>`

/** The logo as SVG text; with a plate it stands on the rounded ground of a program icon. */
export const drawLogo = ({ plate = false } = {}) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">
<defs>${gradients}<radialGradient id="heat"><stop stop-color="#ff8a3c" stop-opacity=".5"/><stop offset="1" stop-color="#ff8a3c" stop-opacity="0"/></radialGradient></defs>
${plate ? '<rect x="8" y="8" width="496" height="496" rx="112" fill="url(#plate)"/><g transform="translate(46 44) scale(.82)">' : '<g>'}
${setting}<circle cx="256" cy="140" r="128" fill="url(#heat)"/>${STONES.map(drawStone).join('')}</g></svg>`
