import { useMemo } from 'react'
import { useSearchParams } from 'react-router'
import { LoadingPage } from '#ui/kit/LoadingPage.tsx'
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { useStockSalvage } from '../useStockSalvage.ts'
import { makeSalvageEditor, type SalvageStart } from './editor.tsx'

/**
 * The page that creates or edits a piece of salvage. A new one is copied from the stock piece in the address, if there
 * is one.
 */
export function CreateSalvage() {
  const [query] = useSearchParams()
  const wanted = (!query.has('id') && query.get('referenceSalvageName')) || ''
  const { data, error, isLoading } = useStockSalvage({ enabled: wanted !== '' })

  const suite = useMemo(() => {
    const stock = wanted ? data?.byName : undefined
    return makeSalvageEditor({ stock, fault: wanted ? sayFault(wanted, stock, error) : undefined })
  }, [wanted, data, error])
  // The form is filled only when it opens, so it waits for the data: a late copy would overwrite what the user has
  // typed.
  return isLoading ? <LoadingPage label="Reading the game's salvage" /> : <EditorPage suite={suite} />
}

function sayFault(wanted: string, stock: SalvageStart['stock'], error: Error | null) {
  if (error) return `Nothing could be copied from "${wanted}": ${error.message}.`
  return stock?.has(wanted) ? undefined : `The game has no salvage called "${wanted}": the form begins without it.`
}
