/*
 * Checks the arithmetic that fits a window to its screen, with undefined meaning that nothing
 * needs to change.
 */
import { expect, test } from 'vitest'
import { fitWindow } from './browserWindow.ts'

const SMALLEST = { minWidth: 1100, minHeight: 700 }
const area = (left: number, top: number, width: number, height: number) => ({ left, top, width, height })
const DESK = area(0, 0, 1920, 1040)
/** A laptop at 150%, with its taskbar on top. */
const LAPTOP = area(0, 40, 1280, 680)

// The small laptop window gets a height of 680, as the screen lacks room for 700, and moves left
// to 1280 - 1200 = 80.
test.each([
  ['a new window with room', area(10, 10, 1400, 900), DESK, true, undefined],
  ['a new window on a laptop', area(10, 10, 1400, 900), LAPTOP, true, LAPTOP],
  ['one made too small', area(1500, 900, 300, 200), DESK, false, area(820, 340, 1100, 700)],
  ['one made too small on a laptop', area(100, 200, 1200, 300), LAPTOP, false, area(80, 40, 1200, 680)],
  ['one made larger than its screen', area(-50, 0, 3000, 1040), DESK, false, undefined],
])('%s', (_, window, room, isNew, expected) => {
  expect(fitWindow(window, SMALLEST, room, isNew)).toEqual(expected)
})
