import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { contentService } from '#ui/data/contentService.ts'
import { storeWithVersion } from '#ui/data/saveRecord.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { checkTokenCurrency } from './checkTokenCurrency.ts'
import { consumingRecipe, type TokenCurrency } from './tokenCurrency.ts'

/** Stores the token and, if wished, the recipe that takes it: both or neither. */
export async function saveTokenCurrency(currency: TokenCurrency) {
  const author = await contentService.getCurrentUser()
  const store = storageManager.localProvider
  const saved = store.atomically(() => {
    const { nameFault } = checkTokenCurrency(currency, {
      salvage: store.list('Salvage'),
      recipes: store.list('Recipe'),
    })
    if (nameFault) throw new Error(nameFault)
    return {
      token: storeWithVersion('Salvage', currency.token, null, {}, author),
      recipe: currency.createsRecipe
        ? storeWithVersion('Recipe', consumingRecipe(currency), null, {}, author)
        : undefined,
    }
  })
  void refreshRecords('Salvage')
  void refreshRecords('Recipe')
  return saved
}
