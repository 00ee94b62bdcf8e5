/*
 * Checks the names once more and writes the records in one atomic step, then refreshes the cached
 * lists that the pages read.
 */
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { userRepository } from '#ui/data/repositories.ts'
import { storeWithVersion } from '#ui/data/saveRecord.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { checkTokenCurrency, savedIdsOf, type SavedParts } from './checkTokenCurrency.ts'
import { consumingRecipe, type TokenCurrency } from './tokenCurrency.ts'

/** Stores the token and, if wanted, the recipe that costs it: both or neither. */
export async function saveTokenCurrency(currency: TokenCurrency, saved: SavedParts = {}) {
  // Awaited beforehand because the atomic callback is synchronous.
  const author = await userRepository.me()
  const store = storageManager.localProvider
  const ids = savedIdsOf(currency, saved)
  // The lists are read inside the step, since those on the page may be out of date. A name fault
  // throws before the first write.
  const stored = store.atomically(() => {
    const present = { salvage: store.list('Salvage'), recipes: store.list('Recipe') }
    const { nameFault } = checkTokenCurrency(currency, present, saved)
    if (nameFault) throw new Error(nameFault)
    return {
      token: storeWithVersion('Salvage', currency.token, ids.token, {}, author),
      recipe: currency.createsRecipe
        ? storeWithVersion('Recipe', consumingRecipe(currency), ids.recipe, {}, author)
        : undefined,
    }
  })
  void refreshRecords('Salvage')
  void refreshRecords('Recipe')
  return stored
}
