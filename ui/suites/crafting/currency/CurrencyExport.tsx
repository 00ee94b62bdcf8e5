/*
 * Previews which stock file each part goes into and starts the export. The names come straight
 * from the form, so unsaved edits show at once. Errors among the issues disable the button, while
 * warnings leave it usable and are listed in the panel above it.
 */
import { Download } from 'lucide-react'
import type { ExportWay } from '#ui/export/exportWays.ts'
import { ValidationIssuesPanel } from '#ui/export/ValidationIssuesPanel.tsx'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import { MergeTarget } from '../MergeTarget.tsx'
import type { TokenCurrency } from './tokenCurrency.ts'
import type { TokenCurrencyForm } from './useTokenCurrency.ts'

/**
 * An empty name is shown as "<not set>", so the row still tells the target file.
 */
const intoFile = (name: string, file: string) => (
  <>
    {name || '<not set>'} → <MergeTarget file={file} />
  </>
)

/**
 * The recipe keeps its name while the switch is off, so its row tests createsRecipe and not the
 * name.
 */
const PREVIEW: readonly FactRow<TokenCurrency>[] = [
  ['Token Salvage:', ({ token }) => intoFile(token.Name, 'Salvage.salvage')],
  [
    'Consuming Recipe:',
    ({ createsRecipe, recipe }) => (createsRecipe ? intoFile(recipe.Name, 'Enhancements.recipe') : undefined),
  ],
]

/**
 * Serves both as the button's texts and as the argument of startExport.
 */
const FRAGMENTS: ExportWay = {
  button: 'Export Fragments',
  busy: 'Exporting...',
  done: 'Exported the currency',
  preposition: 'to',
  asksForFolder: false,
}

/** The files that both parts are merged into, and whether they can be exported. */
export function CurrencyExport({ form }: { form: TokenCurrencyForm }) {
  const { currency, issues, isExporting, startExport } = form
  const { errors, warnings } = splitIssuesBySeverity(issues)
  const start = () => startExport(FRAGMENTS)
  return (
    <section aria-label="Export" className="grid gap-3">
      <div className="grid gap-3 rounded-xl border border-line p-4">
        <h2 className="font-semibold">Export Preview</h2>
        <FactList rows={PREVIEW} record={currency} />
      </div>
      <ValidationIssuesPanel errors={errors} warnings={warnings} onExportAnyway={start} />
      <WorkButton
        icon={Download}
        working={isExporting}
        className="justify-self-start"
        disabled={errors.length > 0}
        onClick={start}
      >
        {isExporting ? FRAGMENTS.busy : FRAGMENTS.button}
      </WorkButton>
    </section>
  )
}
