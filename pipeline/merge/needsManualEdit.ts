import { readSavedText } from '#ui/data/savedText.ts'
import { listNames } from '#ui/defs/merge/fileParts.ts'
import { fieldsOf, textOf, textsOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'

/**
 * Whether the user still has to add a mechanic's effect to some powers by hand. Exported powersets have it already, but
 * the game's own powers aren't exported.
 */
export function needsManualEdit(injection: Uint8Array, creations: readonly Creation[]): boolean {
  const { targetPowerset, targetPowerNames, attribMod } = fieldsOf(parseJson(readSavedText(injection).text))
  const reward = textOf(fieldsOf(attribMod).reward).toLowerCase()
  const set = `${textOf(targetPowerset)}.`.toLowerCase()
  const names = textsOf(targetPowerNames).map(name => set + name.toLowerCase())

  const files = creations.filter(({ place }) => /\.powers$/i.test(place))
  const powers = files.flatMap(({ place, content }) => [...listNames(fileNameOf(place), [readSavedText(content).text])])
  const targets = powers.filter(([path]) => (names.length > 0 ? names.includes(path) : path.startsWith(set)))
  const hasEffect = (power: string) =>
    power.split('\n').some(line => /^\s*Reward\s+"?([^\s"]+)/i.exec(line)?.[1]?.toLowerCase() === reward)
  return targets.length < Math.max(names.length, 1) || !targets.every(([, power]) => hasEffect(power))
}
