/** A spark that rises behind the page. Lengths are in pixels, times in seconds. */
export interface Ember {
  x: number
  y: number
  radius: number
  rise: number
  /**
   * The strength of the sideways sway. Its sign decides which way the ember swings first.
   */
  drift: number
  /**
   * Age in seconds. The ember goes when this reaches ttl.
   */
  life: number
  ttl: number
  flickerPhase: number
  flickerSpeed: number
}

export interface Field {
  width: number
  height: number
}

export const STARTING_EMBERS = 24
/**
 * Births stop at this number, but a longer list isn't cut down to it.
 */
const MOST_EMBERS = 56
/**
 * Applies to each call, not to each second, so more frames per second bring more births: about 11
 * a second at 60 frames.
 */
const BIRTH_CHANCE = 0.18
const LONGEST_STEP = 0.05

/** Makes an ember. Those of the first frame start higher up and are already some time old. */
export function newEmber({ width, height }: Field, isStarting: boolean, random = Math.random): Ember {
  // In a field 500 high, a starting ember gets a y from 190 to 500. A later one gets 410 to 510,
  // so it may begin just below the lower edge.
  return {
    x: width * (0.04 + random() * 0.92),
    y: isStarting ? height * (0.38 + random() * 0.62) : height * (0.82 + random() * 0.2),
    radius: 1.05 + random() * 1.95,
    rise: 24 + random() * 34,
    drift: -8 + random() * 16,
    life: isStarting ? random() * 2.4 : 0,
    ttl: 5.5 + random() * 4.5,
    flickerPhase: random() * 2 * Math.PI,
    flickerSpeed: 4.5 + random() * 5.5,
  }
}

/** Moves all embers by one frame, and sometimes adds a new one. */
export function moveEmbers(embers: Ember[], field: Field, secondsSinceLastFrame: number, random = Math.random) {
  // After a long pause between frames, the embers go on from where they were instead of jumping.
  const step = Math.min(secondsSinceLastFrame, LONGEST_STEP)
  if (embers.length < MOST_EMBERS && random() < BIRTH_CHANCE) embers.push(newEmber(field, false, random))
  // Runs backwards, because splice shifts the later embers down and a forward loop would skip the
  // one after each removal.
  for (let index = embers.length - 1; index >= 0; index--) {
    const ember = embers[index]
    if (ember && !moveEmber(ember, step)) embers.splice(index, 1)
  }
}

/** Returns whether the ember is still visible. */
function moveEmber(ember: Ember, step: number): boolean {
  ember.life += step
  ember.y -= ember.rise * step
  ember.x += Math.sin(ember.life * 1.35) * ember.drift * step
  // The margin of 10 lets an ember rise a little past the top edge before it is removed.
  return ember.life < ember.ttl && ember.y >= -10
}

/**
 * The opacity, at most 0.68. It grows over the first 0.8 seconds and fades over the whole
 * lifetime: at life 0.4 of ttl 8 the factors are 0.5 and 0.95. The flicker varies between 0.44 and
 * 1.
 */
export function emberStrength({ life, ttl, flickerPhase, flickerSpeed }: Ember): number {
  const fadeIn = Math.min(life / 0.8, 1)
  const fadeOut = Math.max(0, 1 - life / ttl)
  const flicker = 0.72 + Math.sin(flickerPhase + life * flickerSpeed) * 0.28
  return fadeIn * fadeOut * flicker * 0.68
}

export function drawEmbers(context: CanvasRenderingContext2D, embers: readonly Ember[], { width, height }: Field) {
  context.clearRect(0, 0, width, height)
  context.shadowColor = 'rgba(255, 118, 38, 0.55)'
  context.shadowBlur = 9
  // Draws a reversed copy, so the list keeps its order and the oldest embers end up on top.
  for (const ember of embers.toReversed()) drawEmber(context, ember)
  context.shadowBlur = 0
}

function drawEmber(context: CanvasRenderingContext2D, ember: Ember) {
  const { x, y } = ember
  // The gradient and the circle share this radius, and the colour is fully transparent there, so
  // the glow has no hard rim.
  const radius = ember.radius * 3.8
  const strength = emberStrength(ember)
  const glow = context.createRadialGradient(x, y, 0, x, y, radius)
  glow.addColorStop(0, `rgba(255, 238, 184, ${strength})`)
  glow.addColorStop(0.28, `rgba(255, 165, 64, ${strength * 0.9})`)
  glow.addColorStop(1, 'rgba(255, 94, 26, 0)')
  context.fillStyle = glow
  context.beginPath()
  context.arc(x, y, radius, 0, 2 * Math.PI)
  context.fill()
}
