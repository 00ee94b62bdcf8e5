/**
 * The binary form of the browser's debugging messages. It is a small part of CBOR: lists and records without a length
 * of their own, each in an envelope that has its size, and plain bytes where the text form needs Base64.
 */
const ENVELOPE = [0xd8, 0x18, 0x5a]
/**
 * Three bytes of `ENVELOPE` and four for the length of what follows them.
 */
export const ENVELOPE_SIZE = 7
const BYTES_TAG = 0xd6
const END = 0xff

/**
 * Kinds as they stand in the top three bits of a value's first byte. Whole numbers use 0 and 1.
 */
const BYTES = 2
const TEXT = 3

export function encodeMessage(message: Readonly<Record<string, unknown>>): Buffer {
  const parts: Uint8Array[] = []
  write(message, parts)
  return Buffer.concat(parts)
}

/** The length of the whole message that starts here. Needs the first `ENVELOPE_SIZE` bytes. */
export function messageLength(head: Buffer): number {
  // Without this check, four arbitrary bytes would be taken for a length. An empty record has the
  // length 2 (its start and `END`), so the result is 7 + 2 = 9.
  if (head[0] !== ENVELOPE[0] || head[1] !== ENVELOPE[1] || head[2] !== ENVELOPE[2]) {
    throw new Error('The browser sent a message that has no envelope.')
  }
  return ENVELOPE_SIZE + head.readUInt32BE(ENVELOPE.length)
}

export function decodeMessage(message: Buffer): unknown {
  return new Reader(message).value()
}

function write(value: unknown, parts: Uint8Array[]): void {
  if (typeof value === 'string') writeBytes(TEXT, Buffer.from(value), parts)
  else if (typeof value === 'number') parts.push(numberBytes(value))
  else if (typeof value === 'boolean') parts.push(Buffer.from([value ? 0xf5 : 0xf4]))
  else if (value instanceof Uint8Array) {
    parts.push(Buffer.from([BYTES_TAG]))
    writeBytes(BYTES, value, parts)
  } else if (Array.isArray(value)) {
    writeEnvelope(0x9f, parts, () => {
      for (const item of value) write(item, parts)
    })
  } else if (typeof value === 'object' && value !== null) {
    writeEnvelope(0xbf, parts, () => {
      for (const [key, item] of Object.entries(value)) {
        // Entries without a value are left out, key included. In a list, `undefined` is written as
        // null instead, so that later items keep their places.
        if (item === undefined) continue
        write(key, parts)
        write(item, parts)
      }
    })
  } else parts.push(Buffer.from([0xf6]))
}

function writeEnvelope(start: number, parts: Uint8Array[], writeItems: () => void): void {
  const head = Buffer.from([...ENVELOPE, 0, 0, 0, 0, start])
  // `push` returns the new count, which is the index of the first part after the head.
  const first = parts.push(head)
  writeItems()
  parts.push(Buffer.from([END]))
  // The sum starts at 1 for the start byte, which sits in `head` behind the length. Inner
  // envelopes are complete by now, so their heads count too.
  const length = parts.slice(first).reduce((sum, part) => sum + part.length, 1)
  // `head` is already in `parts`, and is filled in there before `encodeMessage` joins them.
  head.writeUInt32BE(length, ENVELOPE.length)
}

function writeBytes(kind: number, bytes: Uint8Array, parts: Uint8Array[]): void {
  parts.push(lengthBytes(kind, bytes.length), bytes)
}

function lengthBytes(kind: number, length: number): Buffer {
  // The low five bits hold a length below 24 themselves; 24 there means that one byte follows, 26
  // that four do. A text of 200 bytes starts with 0x78 0xc8.
  if (length < 24) return Buffer.from([(kind << 5) | length])
  const head = Buffer.alloc(5)
  head[0] = (kind << 5) | 26
  head.writeUInt32BE(length, 1)
  return length < 256 ? Buffer.from([(kind << 5) | 24, length]) : head
}

function numberBytes(value: number): Buffer {
  // Negative numbers count from -1 downwards: -5 is written as kind 1 with 4, the byte 0x24.
  // Fractions and numbers beyond this range become doubles.
  if (Number.isInteger(value) && Math.abs(value) < 2 ** 31)
    return lengthBytes(value < 0 ? 1 : 0, value < 0 ? -1 - value : value)
  const bytes = Buffer.alloc(9)
  bytes[0] = 0xfb
  bytes.writeDoubleBE(value, 1)
  return bytes
}

class Reader {
  readonly #bytes: Buffer
  #at = 0

  constructor(bytes: Buffer) {
    this.#bytes = bytes
  }

  value(): unknown {
    const first = this.#bytes.readUInt8(this.#at++)
    switch (first) {
      case 0xd8:
        // Skips the rest of the envelope. Its length isn't needed here, because `END` closes lists
        // and records.
        this.#at += ENVELOPE_SIZE - 1
        return this.value()
      case BYTES_TAG:
        return this.#slice(this.#length(this.#bytes.readUInt8(this.#at++)))
      case 0xbf:
        return this.#record()
      case 0x9f:
        return this.#list()
      case 0xf4:
        return false
      case 0xf5:
        return true
      case 0xf6:
        return null
      case 0xfb:
        this.#at += 8
        return this.#bytes.readDoubleBE(this.#at - 8)
      default:
        return this.#plain(first)
    }
  }

  #plain(first: number): unknown {
    const length = this.#length(first)
    switch (first >> 5) {
      case 0:
        return length
      case 1:
        return -1 - length
      case BYTES:
        // Bytes without the tag are text in UTF-16; only tagged ones are returned as bytes.
        return this.#slice(length).toString('utf16le')
      case TEXT:
        return this.#slice(length).toString('utf8')
      default:
        throw new Error(`The browser sent a value of an unknown kind (${first}).`)
    }
  }

  #length(first: number): number {
    const short = first & 31
    if (short < 24) return short
    // 24, 25, 26 and 27 stand for 1, 2, 4 and 8 bytes. `readUIntBE` takes six at most, hence the
    // separate way for 8.
    const size = 2 ** (short - 24)
    this.#at += size
    if (size === 8) return Number(this.#bytes.readBigUInt64BE(this.#at - size))
    return this.#bytes.readUIntBE(this.#at - size, size)
  }

  #slice(length: number): Buffer {
    this.#at += length
    // This is a view that shares the message's memory, not a copy.
    return this.#bytes.subarray(this.#at - length, this.#at)
  }

  #list(): unknown[] {
    const items: unknown[] = []
    while (!this.#ended()) items.push(this.value())
    return items
  }

  #record(): Record<string, unknown> {
    const entries: [string, unknown][] = []
    // The key must be read before its value, which the order within the brackets ensures. If a key
    // comes twice, the later value wins.
    while (!this.#ended()) entries.push([String(this.value()), this.value()])
    return Object.fromEntries(entries)
  }

  #ended(): boolean {
    if (this.#bytes.readUInt8(this.#at) !== END) return false
    this.#at++
    return true
  }
}
