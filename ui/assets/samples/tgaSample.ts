/*
 * Builds a TGA file from an 18-byte header, the text and the pixel data. The data is written as
 * given, whatever size the header states; by default there is none.
 */
import { createByteWriter } from './byteWriter.ts'

interface TgaSample {
  imageType?: number
  width?: number
  height?: number
  bits?: number
  descriptor?: number
  /** A text between the header and the pixels. */
  id?: string
  data?: Uint8Array
}

export function makeTga(sample: TgaSample = {}): Uint8Array<ArrayBuffer> {
  const { imageType = 2, width = 2, height = 2, bits = 24, descriptor = 0, id = '', data = new Uint8Array() } = sample
  return createByteWriter()
    .u8(id.length, 0, imageType)
    .zeros(9)
    .u16(width, height)
    .u8(bits, descriptor)
    .text(id)
    .bytes(data)
    .end()
}
