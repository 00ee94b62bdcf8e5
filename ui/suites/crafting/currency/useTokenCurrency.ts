/*
 * Keeps the edited currency and the last saved result, and derives the rest from them. Each edit
 * replaces the currency object, which reruns the check and marks the form as unsaved. A save sends
 * the current object along and gets it back with the stored records.
 */
import { useMutation } from '@tanstack/react-query'
import { useMemo, useState } from 'react'
import { toast } from 'sonner'
import { isSaving, SAVING } from '#ui/data/queryCache.ts'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { useRecordExport } from '#ui/export/useRecordExport.ts'
import { useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { showFault } from '#ui/kit/form/showFault.ts'
import { checkTokenCurrency } from './checkTokenCurrency.ts'
import { saveTokenCurrency } from './saveTokenCurrency.ts'
import { startTokenCurrency, type TokenCurrency } from './tokenCurrency.ts'

/**
 * The form is kept as the very object that was saved, so that it can be compared by identity.
 */
interface SavedCurrency extends Awaited<ReturnType<typeof saveTokenCurrency>> {
  form: TokenCurrency
}

/** The state of the page: the currency, its issues, and how it is saved and exported. */
export function useTokenCurrency(query: URLSearchParams) {
  const [start] = useState(() => startTokenCurrency(query))
  const [currency, setCurrency] = useState(start)
  const [saved, setSaved] = useState<SavedCurrency>()
  // An edit made while a save is running still counts as unsaved, because the result carries the
  // older object. Typing the old value back doesn't restore the saved state either.
  const isSaved = saved?.form === currency
  const [wasRefused, setRefused] = useState(false)
  const { data: salvage = [] } = useStoredRecords('Salvage')
  const { data: recipes = [] } = useStoredRecords('Recipe')
  // The last save is a dependency because the currency's own stored names must not count as taken.
  const checked = useMemo(
    () => checkTokenCurrency(currency, { salvage, recipes }, saved),
    [currency, salvage, recipes, saved],
  )
  useLossWarning(currency !== start && !isSaved)

  const save = useMutation({
    ...SAVING,
    mutationFn: async (form: TokenCurrency) => ({ ...(await saveTokenCurrency(form, saved)), form }),
    onSuccess: stored => {
      setSaved(stored)
      toast.success(stored.recipe ? 'Token currency and consuming recipe saved.' : 'Token currency saved.')
    },
    onError: error => toast.error(error.message || 'Save failed.'),
  })

  return {
    currency,
    setCurrency,
    ...checked,
    saved,
    isSaved,
    wasRefused,
    isSaving: save.isPending,
    save: () => {
      setRefused(checked.nameFault !== undefined)
      if (checked.nameFault) showFault()
      // A name fault doesn't stop the call: saveTokenCurrency checks again, and its error becomes
      // the toast. The isSaving called here is the import, not the returned field.
      if (!isSaved && !isSaving()) save.mutate(currency)
    },
    ...useRecordExport('Salvage', currency.token, { files: checked.files }),
  }
}

export type TokenCurrencyForm = ReturnType<typeof useTokenCurrency>
