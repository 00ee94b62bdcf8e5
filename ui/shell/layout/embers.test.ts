/*
 * Checks the ember calculations without a canvas or a clock. The random source and the elapsed
 * time are passed in, so each result can be worked out by hand.
 */
import { expect, test } from 'vitest'
import { emberStrength, moveEmbers, newEmber } from './embers.ts'

const FIELD = { width: 1000, height: 500 }
/**
 * The two ends of the random range. LOW also forces a birth, since 0 is below the birth chance,
 * and HIGH prevents one.
 */
const LOW = () => 0
const HIGH = () => 1
/**
 * With 0.5 each value lies in the middle of its range: x is 500, y is 460, and drift is 0.
 */
const ember = (change = {}) => ({ ...newEmber(FIELD, false, () => 0.5), ...change })

test.each([
  ['starting, low', true, LOW, [40, 190, 1.05, 24, -8, 0, 5.5, 0, 4.5]],
  ['starting, high', true, HIGH, [960, 500, 3, 58, 8, 2.4, 10, 2 * Math.PI, 10]],
  ['born later, low', false, LOW, [40, 410, 1.05, 24, -8, 0, 5.5, 0, 4.5]],
  ['born later, high', false, HIGH, [960, 510, 3, 58, 8, 0, 10, 2 * Math.PI, 10]],
])('an ember %s', (_, isStarting, random, expected) => {
  const { x, y, radius, rise, drift, life, ttl, flickerPhase, flickerSpeed } = newEmber(FIELD, isStarting, random)
  const values = [x, y, radius, rise, drift, life, ttl, flickerPhase, flickerSpeed]
  expect(values.map(value => value.toFixed(6))).toEqual(expected.map(value => value.toFixed(6)))
})

test('a long pause moves an ember by no more than a twentieth of a second', () => {
  const embers = [ember({ x: 100, y: 300, rise: 40, drift: 8, life: 1 })]
  // The 90 seconds count as 0.05, so y falls by 40 * 0.05 = 2 and life grows to 1.05.
  moveEmbers(embers, FIELD, 90, HIGH)
  expect(embers[0]).toMatchObject({ y: 298, life: 1.05 })
  expect(embers[0]?.x).toBeCloseTo(100 + Math.sin(1.05 * 1.35) * 0.4)
})

test('embers go when their time is up or they have left the top; new ones come until there are 56', () => {
  const embers = [ember({ life: 5, ttl: 5.04 }), ember({ y: -9, rise: 40 }), ember()]
  // The first ember reaches 5.05, past its ttl of 5.04, and the second rises from -9 to -11, past
  // the limit of -10.
  moveEmbers(embers, FIELD, 0.05, HIGH)
  expect(embers).toHaveLength(1)
  // No time passes, so no ember goes. The first 55 frames add one each, and the other 45 find the
  // field full.
  for (let frame = 0; frame < 100; frame++) moveEmbers(embers, FIELD, 0, LOW)
  expect(embers).toHaveLength(56)
})

test.each([
  ['fading in', { life: 0.4, ttl: 8 }, 0.5 * 0.95 * 0.72 * 0.68],
  ['fading out', { life: 6, ttl: 8 }, 0.25 * 0.72 * 0.68],
  ['at the peak of its flicker', { life: 4, ttl: 8, flickerPhase: Math.PI / 2 }, 0.5 * 0.68],
])('the strength of an ember %s', (_, change, strength) => {
  expect(emberStrength(ember({ flickerPhase: 0, flickerSpeed: 0, ...change }))).toBeCloseTo(strength)
})
