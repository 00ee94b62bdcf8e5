import { isSameName } from '#ui/records/sameName.ts'
import { labelledOptions, type SelectOption } from './Select.tsx'

type Option = ReturnType<typeof labelledOptions>[number]

/** The options that have what was typed anywhere in their words. */
export function findOptions(options: readonly SelectOption<string>[], typed: string): Option[] {
  const wanted = typed.trim().toLowerCase()
  return labelledOptions(options).filter(({ value, label }) => `${label} ${value}`.toLowerCase().includes(wanted))
}

/** All that somebody may type for an option. The game's constants begin with a "k", which nobody thinks of. */
const namesOf = ({ value, label }: Option) => [value, label, value.replace(/^k/, '')]

/** The option that a text names. The beginning of a name is enough where no other option begins so. */
export function optionNamed(options: readonly Option[], text: string, { inFull }: { inFull: boolean }) {
  const wanted = text.trim()
  const find = (fits: (name: string) => boolean) => options.filter(option => namesOf(option).some(fits))
  const isWanted = (name: string) => isSameName(name, wanted)
  const exact = options.find(({ value }) => isWanted(value)) ?? find(isWanted)[0]
  if (exact || inFull || !wanted) return exact
  const [begun, ...others] = find(name => isWanted(name.slice(0, wanted.length)))
  return others.length === 0 ? begun : undefined
}
