/*
 * Checks where the picture and its frame lie in the preview, and where the picture lands in the
 * stored image.
 */
import { expect, test } from 'vitest'
import { BANNER, frameIn, placeInOutput, placePicture, PROFILE_PICTURE } from './cropGeometry.ts'

const wide = { width: 800, height: 400 }
const square = { width: 100, height: 100 }

// The square is scaled by 8 to cover the width, so it is 800 high and hangs over by 200 above and
// below. An offset of 900 is therefore cut to 200, and sideways it can't move at all.
test.each([
  ['covers the preview', square, 1, { x: 0, y: 0 }, { x: 0, y: -200, width: 800, height: 800 }],
  ['moves no further than its edge', square, 1, { x: 50, y: 900 }, { x: 0, y: 0, width: 800, height: 800 }],
  ['moves within its edges', square, 2, { x: -100, y: 0 }, { x: -500, y: -600, width: 1600, height: 1600 }],
  ['stays in the middle when it is smaller', wide, 0.5, { x: 90, y: 90 }, { x: 200, y: 100, width: 400, height: 200 }],
])('a picture %s', (_, picture, zoom, offset, placed) => {
  expect(placePicture(wide, picture, zoom, offset)).toEqual(placed)
})

test.each([
  ['a square', PROFILE_PICTURE, wide, { x: 240, y: 40, width: 320, height: 320 }],
  ['a banner', BANNER, { width: 1000, height: 300 }, { x: 140, y: 60, width: 720, height: 180 }],
  ['a banner beyond a narrow preview', BANNER, { width: 700, height: 300 }, { x: -10, y: 60, width: 720, height: 180 }],
])('the frame is %s', (_, target, preview, frame) => {
  expect(frameIn(preview, target)).toEqual(frame)
})

// The frame is 320 wide and the output 400, so everything grows by 1.25: the frame's left edge at
// 240 puts the picture at -300.
test('the frame fills what is stored, and the rest of the picture lies beyond it', () => {
  const placed = placePicture(wide, wide, 1, { x: 0, y: 0 })
  expect(placeInOutput(placed, frameIn(wide, PROFILE_PICTURE), PROFILE_PICTURE.output)).toEqual({
    x: -300,
    y: -50,
    width: 1000,
    height: 500,
  })
})
