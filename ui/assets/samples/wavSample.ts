/*
 * Builds an 8-bit mono WAV file, where a sample is one byte, so `count` serves as both the number
 * of samples and the data size.
 */
import { createByteWriter } from './byteWriter.ts'

const RATE = 8000

/** A made-up sound: one tone that fades away. */
export function makeWav(seconds: number) {
  const count = RATE * seconds
  const writer = createByteWriter()
    .text('RIFF')
    .u32(36 + count)
    .text('WAVEfmt ')
  writer.u32(16).u16(1, 1).u32(RATE, RATE).u16(1, 8).text('data').u32(count)
  for (let at = 0; at < count; at++) {
    // Silence is 128 in 8-bit sound; the tone stays between 28 and 228.
    writer.u8(128 + Math.round(100 * (1 - at / count) * Math.sin((at / RATE) * 440 * 2 * Math.PI)))
  }
  return writer.end()
}
