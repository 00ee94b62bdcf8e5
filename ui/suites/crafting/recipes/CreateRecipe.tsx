import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { useSearchParams } from 'react-router'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { LoadingPage } from '#ui/kit/LoadingPage.tsx'
import { loadRecipeReferenceLibrary } from '#ui/reference/crafting/recipeReferenceLibrary.ts'
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { useStockSalvage } from '../useStockSalvage.ts'
import { makeRecipeEditor } from './editor.tsx'
import { listEnhancementOptions } from './listEnhancementOptions.ts'
import { listSalvageOptions } from './listSalvageOptions.ts'

/**
 * The page that creates or edits a recipe. A new one is copied from the stock recipe in the address, if there is one.
 */
export function CreateRecipe() {
  const [query] = useSearchParams()
  const wanted = (!query.has('id') && query.get('referenceRecipeName')) || ''
  const recipes = useQuery({
    queryKey: ['stockRecipes'],
    queryFn: loadRecipeReferenceLibrary,
    staleTime: Infinity,
    enabled: wanted !== '',
  })
  const salvage = useStockSalvage()
  const own = useStoredRecords('Salvage')
  const sets = useStoredRecords('EnhancementSet')

  const suite = useMemo(() => {
    const library = wanted ? recipes.data : undefined
    return makeRecipeEditor({
      stock: library?.byName,
      options: {
        salvage: listSalvageOptions(own.data ?? [], salvage.data?.items ?? []),
        enhancements: listEnhancementOptions(sets.data ?? []),
      },
      faults: [
        ...(library && !library.byName.has(wanted) ? [sayMissing(wanted, library.missingFiles)] : []),
        ...(salvage.error ? [`Only your own salvage is offered for the components: ${salvage.error.message}.`] : []),
      ],
    })
  }, [wanted, recipes.data, salvage.data, salvage.error, own.data, sets.data])
  // The form is filled only when it opens, so it waits for the data: a late copy would overwrite what the user has
  // typed.
  return recipes.isLoading ? <LoadingPage label="Reading the game's recipes" /> : <EditorPage suite={suite} />
}

const sayMissing = (wanted: string, files: readonly string[]) =>
  files.length > 0
    ? `Nothing could be copied from "${wanted}": ${files.join(', ')} could not be read.`
    : `The game has no recipe called "${wanted}": the form begins without it.`
