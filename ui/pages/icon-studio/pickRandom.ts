/*
 * Provides the random choices that the icon randomizers share.
 */
import type { IconFill } from '#ui/icons/documents/iconFill.ts'

const GRADIENT_ANGLE_CHOICES = [45, 90, 135] as const
/** Widths in pixels. 1 is listed twice, so it is twice as likely. */
export const OUTLINE_CHOICES = [0, 1, 1, 2] as const

/**
 * A list that surely has an item gives an Item; others may give undefined.
 */
export function pickRandom<Item>(list: readonly [Item, ...Item[]]): Item
export function pickRandom<Item>(list: readonly Item[]): Item | undefined
export function pickRandom<Item>(list: readonly Item[]): Item | undefined {
  // Math.random stays below 1, so the index stays below the length.
  return list[Math.floor(Math.random() * list.length)]
}

export const randomizeGradientAngle = (fill: IconFill): IconFill =>
  fill.mode === 'gradient' ? { ...fill, angle: pickRandom(GRADIENT_ANGLE_CHOICES) } : { ...fill }

export const flipCoin = () => Math.random() < 0.5
