/*
 * Brings together what the user needs to judge an export before starting it: readiness, category,
 * validation counts, files, analyses and issues. The files and the validation come ready-made from
 * the editor, and the export itself is run by setExport. The panel's own state is the mode, which
 * the export button, the success message and the merge preview all share. If the preview could not
 * be built, an error notice replaces the whole panel.
 */
import { Download } from 'lucide-react'
import { useState } from 'react'
import type { AnalyzedBoostSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { resolveSuiteContract } from '#ui/export/contracts/contractLookup.ts'
import { getReadinessInfo } from '#ui/export/contracts/readiness.ts'
import { counted } from '#ui/kit/counted.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import { Badges } from '../Badges.tsx'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { type ExportMode, type useSetExport, WHAT_A_SET_NEEDS } from '../useSetExport.ts'
import type { StockSets } from '../useStockSets.ts'
import { AnalysisTables } from './AnalysisTables.tsx'
import { ExportFilesList } from './ExportFilesList.tsx'
import { LastAttempt } from './LastAttempt.tsx'
import { MergePreview } from './MergePreview.tsx'
import { ValidationIssues } from './ValidationIssues.tsx'

/**
 * The state of the export is held by the caller and passed in, so the panel reads the last result
 * and the running state from it and keeps no copy.
 */
interface ExportPreviewPanelProps {
  editor: EnhancementSetEditorState
  stock: StockSets
  setExport: ReturnType<typeof useSetExport>
}

/**
 * Looked up once, when the module loads. The result may be missing, which is why the badges that
 * use it test it first.
 */
const CONTRACT = resolveSuiteContract('enhancement')

const MODES: readonly (readonly [mode: ExportMode, label: string])[] = [
  ['fragment', 'Export Fragments'],
  ['merge', 'Simulate Merge (no writes)'],
]

/**
 * Shown when there are no errors, no warnings and nothing that the set still needs. The Record
 * type demands a text for each ExportMode.
 */
const PASSED: Readonly<Record<ExportMode, string>> = {
  fragment: 'Validation passed. Fragment export is ready; enhancement set and .ms files remain manual merge.',
  merge:
    'Validation passed. Merge simulation is ready — it previews operations only and writes nothing; use the Merge Tool against real game data to apply.',
}

/** Previews everything that an export would write. */
export function ExportPreviewPanel({ editor, stock, setExport }: ExportPreviewPanelProps) {
  const { set, exportPreview, validation } = editor
  // Having no errors is not the same as being ready: a set can have none and still lack something,
  // and then the notice says what it needs.
  const { issues, errors, warnings, isReadyForExport } = validation
  // Has to stay above the early return, because React needs the same hooks in the same order at
  // each render, and the list can be missing in one render and present in the next.
  const [mode, setMode] = useState<ExportMode>('fragment')
  // The code below relies on the list being present, so this return has to come before it.
  if (!exportPreview.list) return <Notice tone="error" title={`Export preview failed: ${exportPreview.error}`} />

  const { files } = exportPreview.list
  // The notice takes the first case that holds: errors, not ready, warnings, success. With no
  // errors and two warnings on a ready set it says that export can proceed. The button follows
  // other rules: it needs a ready set and loaded stock sets, and warnings do not disable it. The
  // merge preview appears in merge mode, and not before the set has a name.
  return (
    <div className="grid gap-3">
      {setExport.lastExportResult && <LastAttempt {...setExport.lastExportResult} />}
      <Panel className="grid gap-4">
        <header className="tm-row items-start">
          <div className="grid min-w-0 flex-1 basis-96 gap-1">
            <h2 className="font-semibold">Export Preview</h2>
            <p className="text-sm text-muted">
              Review generated files, schema state, and merge operations before export.
            </p>
            <div className="tm-row gap-1.5">
              <Badges
                of={[
                  CONTRACT && { text: getReadinessInfo(CONTRACT.readinessStatus).label, variant: 'info' },
                  { text: 'boostset: structural merge' },
                  { text: '.powers: direct file' },
                  { text: '.ms: fragment merge' },
                  { text: 'recipe: structural when schema-safe' },
                  CONTRACT && { text: CONTRACT.expectedBinnerResult },
                  isReadyForExport && { text: 'export-ready', variant: 'success' },
                ]}
              />
            </div>
          </div>
          <div className="tm-tokens">
            {MODES.map(([key, label]) => (
              <button key={key} type="button" aria-pressed={mode === key} onClick={() => setMode(key)}>
                {label}
              </button>
            ))}
          </div>
          <WorkButton
            icon={Download}
            working={setExport.isExporting}
            variant="primary"
            disabled={!isReadyForExport || !stock.isReady}
            onClick={() => setExport.start(mode)}
          >
            Export {files.length} File(s)
          </WorkButton>
        </header>
        <CategoryLine {...set.boostSet} />
        <div className="tm-row gap-1.5">
          <Badges
            of={[
              { text: counted(errors.length, 'error'), variant: errors.length > 0 ? 'error' : 'default' },
              { text: counted(warnings.length, 'warning'), variant: warnings.length > 0 ? 'warning' : 'default' },
              { text: `${issues.length} total validation items` },
            ]}
          />
        </div>
        {errors.length > 0 ? (
          <Notice tone="error">{errors.length} error(s) must be fixed before export can run.</Notice>
        ) : !isReadyForExport ? (
          <Notice tone="info">To export this set, {WHAT_A_SET_NEEDS}</Notice>
        ) : warnings.length > 0 ? (
          <Notice tone="warning">{warnings.length} warning(s) detected. Export can proceed.</Notice>
        ) : (
          <Notice tone="success">{PASSED[mode]}</Notice>
        )}
        {mode === 'merge' && set.boostSet.Name !== '' && <MergePreview boostSet={set.boostSet} files={files} />}
        <ExportFilesList files={files} />
        <AnalysisTables enhancements={set.enhancements} list={exportPreview.list} />
        <ValidationIssues set={set} issues={issues} />
      </Panel>
    </div>
  )
}

/**
 * Sums up the category in one line of text, and shows nothing until a category is chosen.
 */
function CategoryLine({ AllowedPowerCategories, ArchetypeSpecialization, HamiSpecialization }: AnalyzedBoostSet) {
  if (!AllowedPowerCategories) return null
  const category = findCategoryByIncludePath(AllowedPowerCategories)
  // Tells three cases apart: a known category is supported or unsupported, and a path that is not
  // found is unmapped.
  const status = category ? (category.supported ? 'supported' : 'unsupported') : 'unmapped'
  // The first three parts are always there, while the last two are false unless they apply and are
  // filtered out before joining. A path X that is not found, in a set with no specialization,
  // gives "Category include: X | mapping: Unknown | status: unmapped".
  const parts = [
    `Category include: ${AllowedPowerCategories}`,
    `mapping: ${category?.label ?? 'Unknown'}`,
    `status: ${status}`,
    ArchetypeSpecialization.isArchetypeSet && `archetype: ${ArchetypeSpecialization.archetypeFamily}`,
    HamiSpecialization.isHamiSpecialized && `Hami-O: ${HamiSpecialization.families.join(', ')}`,
  ]
  return <p className="text-sm wrap-anywhere text-muted">{parts.filter(Boolean).join(' | ')}</p>
}
