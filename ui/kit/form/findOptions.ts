import { isSameName } from '#ui/records/sameName.ts'
import { labelledOptions, type SelectOption } from './Select.tsx'

type Option = ReturnType<typeof labelledOptions>[number]

/** The options that have what was typed anywhere in their words. */
export function findOptions(options: readonly SelectOption<string>[], typed: string): Option[] {
  const wanted = typed.trim().toLowerCase()
  return labelledOptions(options).filter(({ value, label }) => `${label} ${value}`.toLowerCase().includes(wanted))
}

/** The option that a text names. The beginning of a name is enough where no other option begins so. */
export function optionNamed(options: readonly Option[], text: string, { inFull }: { inFull: boolean }) {
  const wanted = text.trim()
  const find = (fits: (name: string) => boolean) => options.filter(({ value, label }) => fits(label) || fits(value))
  const [exact] = find(name => isSameName(name, wanted))
  if (exact || inFull || !wanted) return exact
  const [begun, ...others] = find(name => isSameName(name.slice(0, wanted.length), wanted))
  return others.length === 0 ? begun : undefined
}
