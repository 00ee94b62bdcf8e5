export interface Size {
  width: number
  height: number
}

export interface Point {
  x: number
  y: number
}

export type Box = Point & Size

/** A picture of the profile that is cropped before it is stored. */
export interface CropTarget {
  kind: string
  field: 'profile_image' | 'banner_image'
  previewHeight: number
  /** Returns the size of the frame in a preview of this size. */
  frame: (preview: Size) => Size
  /** The size in which the picture is stored. */
  output: Size
}

export const PROFILE_PICTURE: CropTarget = {
  kind: 'Profile Picture',
  field: 'profile_image',
  previewHeight: 400,
  frame({ width, height }) {
    const side = 0.8 * Math.min(width, height)
    return { width: side, height: side }
  },
  output: { width: 400, height: 400 },
}

export const BANNER: CropTarget = {
  kind: 'Banner',
  field: 'banner_image',
  previewHeight: 300,
  frame: ({ height }) => ({ width: 0.6 * height * 4, height: 0.6 * height }),
  output: { width: 1200, height: 300 },
}

const clamp = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value))

const centred = (outer: Size, inner: Size): Box => ({
  ...inner,
  x: (outer.width - inner.width) / 2,
  y: (outer.height - inner.height) / 2,
})

export const frameIn = (preview: Size, target: CropTarget): Box => centred(preview, target.frame(preview))

/**
 * Returns where the preview shows the picture. At a zoom of 1, the picture just covers the preview. The offset is
 * limited, so that the picture's edges don't move into the preview.
 */
export function placePicture(preview: Size, picture: Size, zoom: number, offset: Point): Box {
  const scale = Math.max(preview.width / picture.width, preview.height / picture.height) * zoom
  const { x, y, width, height } = centred(preview, { width: picture.width * scale, height: picture.height * scale })
  return { width, height, x: x + clamp(offset.x, Math.max(0, -x)), y: y + clamp(offset.y, Math.max(0, -y)) }
}

/**
 * Converts the picture's place in the preview to its place in the stored picture, which only has the inside of the
 * frame.
 */
export function placeInOutput(placed: Box, frame: Box, output: Size): Box {
  const scale = output.width / frame.width
  return {
    x: (placed.x - frame.x) * scale,
    y: (placed.y - frame.y) * scale,
    width: placed.width * scale,
    height: placed.height * scale,
  }
}
