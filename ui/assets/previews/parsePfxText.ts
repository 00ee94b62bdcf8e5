export type PfxValue = string | number | readonly string[]

/** Each key with its last value, in the order in which the keys first appear. */
export type PfxFields = ReadonlyMap<string, PfxValue>

const FIELD = /^(\w+)\s+(.+)$/
const NUMBER_AT_START = /^[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?/i
const NUMBER_WORDS = ['Frames', 'Delay', 'Speed', 'Time', 'Cost']

export const isBits = (key: string) => key.endsWith('Bits')
export const isEffectPath = (key: string) => key.endsWith('FX') || key.includes('FxName')

/** Returns undefined if a value should be a number but isn't; the key is then left out. */
function readPfxValue(key: string, value: string): PfxValue | undefined {
  if (isBits(key)) return value.split(/\s+/)
  if (isEffectPath(key) || !NUMBER_WORDS.some(word => key.includes(word))) return value
  const number = NUMBER_AT_START.exec(value)?.[0]
  return number === undefined ? undefined : Number(number)
}

/** Reads the lines of an effect file that hold a key and a value. */
export function parsePfxText(text: string): PfxFields {
  const fields = new Map<string, PfxValue>()
  for (const line of text.split('\n').map(written => written.trim())) {
    if (line.startsWith('//') || line.startsWith('#')) continue
    const [, key = '', value = ''] = FIELD.exec(line) ?? []
    const read = key && readPfxValue(key, value)
    if (read !== undefined && key) fields.set(key, read)
  }
  return fields
}
