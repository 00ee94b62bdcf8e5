/*
 * Lays out the page for a token currency and hands one shared form state to its parts. The hook
 * reads the address once for the starting values, and RecordForm then changes the currency through
 * setCurrency. Each change is checked again, and the resulting files and issues reach the fields,
 * the export section and the file list in the same render. The save button sits in CurrencyActions
 * and submits the surrounding StepForm, which calls form.save.
 */
import { useSearchParams } from 'react-router'
import { MadeFiles } from '#ui/export/RecordFiles.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { MarksEmptyFields } from '#ui/kit/form/emptyFields.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { StepForm } from '#ui/kit/form/StepForm.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { SectionNote } from '#ui/tools/editor/SectionNote.tsx'
import { CurrencyActions } from './CurrencyActions.tsx'
import { CurrencyExport } from './CurrencyExport.tsx'
import { TOKEN_CURRENCY_FIELDS } from './fields.ts'
import { useTokenCurrency } from './useTokenCurrency.ts'

/**
 * Display text that no check reads. Each string is also the React key of its list item, so the
 * strings must differ from one another.
 */
const ENGINE_CURRENCY_KINDS = [
  'Influence / Infamy / Prestige economy values',
  'Account products or catalog currencies',
  'Reward-token or counter systems',
  'Vendor/store custom currencies',
  'Badge or counter currencies',
]

/** The page that creates a currency: a piece of salvage that recipes cost, and the first such recipe. */
export function CreateTokenCurrency() {
  // The address matters on the first render alone. A later change of the query leaves the form as
  // it is.
  const [query] = useSearchParams()
  // Call the hook once here and pass the result down. A second call in a child would hold a
  // currency of its own, so the export and save bars would no longer follow the fields.
  const form = useTokenCurrency(query)
  return (
    <PageContainer size="wide" className="grid gap-3">
      <BackButton />
      <div className="tm-beside-files">
        <Panel className="grid gap-4">
          <header>
            <h1 className="text-xl font-semibold">Create Token Salvage Currency</h1>
            <p className="text-sm text-muted">
              Implement currency-like systems safely using token salvage consumed by recipes
            </p>
          </header>
          <StepForm step={0} onSubmit={form.save}>
            <SectionNote name="TokenCurrency">
              <p>
                The game's built-in economy currencies — Influence, Infamy, Prestige, and account/store currencies — are
                hardcoded in the game engine, so they can't be created or edited here. Creating brand-new token
                currencies is fully supported: this workflow builds a token salvage item that recipes can consume as a
                currency cost.
              </p>
              <p className="mt-2 font-semibold">Can't be created or edited (hardcoded in the engine)</p>
              <ul className="list-disc gap-8 pl-5 sm:columns-2">
                {ENGINE_CURRENCY_KINDS.map(kind => (
                  <li key={kind}>{kind}</li>
                ))}
              </ul>
            </SectionNote>
            <MarksEmptyFields value={form.wasRefused}>
              <RecordForm
                rows={TOKEN_CURRENCY_FIELDS}
                record={form.currency}
                onChange={form.setCurrency}
                isExpert
                issues={form.issues}
                entityType="Salvage"
              />
            </MarksEmptyFields>
            <CurrencyExport form={form} />
            <CurrencyActions form={form} />
          </StepForm>
        </Panel>
        <MadeFiles files={form.files} issues={form.issues} />
      </div>
    </PageContainer>
  )
}
