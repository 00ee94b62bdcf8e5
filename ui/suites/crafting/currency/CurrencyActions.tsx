/*
 * Shows the outcome of the last save beside the submit button. Before the first save the text is
 * the name fault, if there is one; afterwards it links to the stored records. The button has no
 * click handler, since it submits the form around it, and it stays disabled until the currency
 * differs from the saved one.
 */
import { Check } from 'lucide-react'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { RecordLink } from '#ui/tools/references/RecordLink.tsx'
import { savedIdsOf } from './checkTokenCurrency.ts'
import type { TokenCurrencyForm } from './useTokenCurrency.ts'

/** The bar that stays visible under the form, with the save button and what is saved already. */
export function CurrencyActions({ form }: { form: TokenCurrencyForm }) {
  const { currency, saved, isSaved, isSaving, nameFault } = form
  // Without a token id the next save makes a new record. After saving "S_Merit", typing "S_Coin"
  // gives no id, so the hint appears.
  const isAnother = saved && !savedIdsOf(currency, saved).token
  return (
    <div className="tm-steps-foot items-center">
      <p className="min-w-0 text-sm text-muted">
        {saved ? (
          <>
            Stored as{' '}
            <RecordLink entityType="Salvage" entityId={saved.token.id}>
              {saved.token.Name}
            </RecordLink>
            {saved.recipe && (
              <>
                {' and '}
                <RecordLink entityType="Recipe" entityId={saved.recipe.id}>
                  {saved.recipe.Name}
                </RecordLink>
              </>
            )}
            {isAnother && '. Another name makes another currency. To rename this one, open it.'}
          </>
        ) : (
          nameFault
        )}
      </p>
      <WorkButton icon={Check} working={isSaving} type="submit" variant="primary" disabled={isSaved}>
        {isSaving ? 'Saving...' : isSaved ? 'Saved' : 'Save'}
      </WorkButton>
    </div>
  )
}
