/*
 * Draws a scene as an indexed PNG: light is rendered, developed into colours, reduced to a palette
 * and written at one fixed size.
 */
import { develop } from './develop.mjs'
import { reduceColours } from './palette.mjs'
import { writeIndexedPng } from './png.mjs'
import { render } from './render.mjs'

const WIDTH = 1600
const HEIGHT = 900
const RAYS = 4

/** A scene as a PNG file. */
export function drawScene(scene) {
  const colours = develop(render(scene, WIDTH, HEIGHT, RAYS), WIDTH, HEIGHT, scene.film)
  const { numbers, palette } = reduceColours(colours, WIDTH)
  return writeIndexedPng(numbers, palette, WIDTH, HEIGHT)
}
