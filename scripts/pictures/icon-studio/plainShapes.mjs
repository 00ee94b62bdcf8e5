/** Shapes that stay clear at the size of a button. All run one way round; a hole runs the other. */

const rounded = number => Math.round(number * 100) / 100

const polygon = points => `M${points.map(([x, y]) => `${rounded(x)} ${rounded(y)}`).join('L')}Z`

export const disc = ([x, y], radius, isHole = false) => {
  const half = end => `A${radius} ${radius} 0 0 ${isHole ? 0 : 1} ${rounded(end)} ${y}`
  return `M${rounded(x - radius)} ${y}${half(x + radius)}${half(x - radius)}Z`
}

/** A straight bar from one point to another. */
export function bar([x, y], [toX, toY], width) {
  const length = Math.hypot(toX - x, toY - y)
  const [acrossX, acrossY] = [(-(toY - y) / length) * (width / 2), ((toX - x) / length) * (width / 2)]
  return polygon([
    [x - acrossX, y - acrossY],
    [toX - acrossX, toY - acrossY],
    [toX + acrossX, toY + acrossY],
    [x + acrossX, y + acrossY],
  ])
}

/** So far from the middle of the box, in turns of the clock from its top. */
export const around = (turn, radius) => [
  16 + radius * Math.sin(turn * 2 * Math.PI),
  16 - radius * Math.cos(turn * 2 * Math.PI),
]

/** A star whose points reach as far as the radii say, one after the other, over and over. */
export function burst(points, radii, inner, isHole = false) {
  const corners = Array.from({ length: points }, (_, index) => [
    around(index / points, radii[index % radii.length]),
    around((index + 0.5) / points, inner),
  ]).flat()
  return polygon(isHole ? corners.toReversed() : corners)
}
