import type { SalvageRecord } from '#ui/records/crafting/salvage.ts'

/** The most stock options that are listed. A game has hundreds of pieces, and any name can be typed. */
const MOST_STOCK_OPTIONS = 200

type Named = Pick<SalvageRecord, 'Name' | 'DisplayName'>

/** Returns options for the components of a recipe: the user's own salvage first, then the game's. */
export function listSalvageOptions(own: readonly Named[], stock: readonly Named[]) {
  const names = new Map<string, string>()
  for (const { Name, DisplayName } of own) if (Name) names.set(Name, DisplayName ? `${DisplayName} (yours)` : Name)
  for (const { Name } of stock.slice(0, MOST_STOCK_OPTIONS)) if (!names.has(Name)) names.set(Name, Name)
  return Array.from(names, ([value, label]) => ({ value, label }))
}
