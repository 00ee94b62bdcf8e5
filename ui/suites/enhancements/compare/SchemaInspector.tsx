/*
 * Shows a schema report as counts, a list of enhancements to choose from and the details of the
 * chosen one. The report has two possible sources: the draft in the editor, which is inspected
 * here, or a stock set's report that the parent passes in. Counts, list and details read only the
 * report that is switched on, so they work alike for both. The badges about the set itself come
 * from the draft's record and are therefore hidden for the reference.
 */
import { useMemo, useState } from 'react'
import type { AnalyzedBoostSet } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { inspectSchema, type SchemaInspectionReport } from '#ui/defs/enhancements/inspectSchema.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import { type Badge, Badges, EMERALD, INDIGO } from '../Badges.tsx'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { SchemaEntry, SupportLevelBadge } from './SchemaEntry.tsx'

interface SchemaInspectorProps {
  editor: EnhancementSetEditorState
  /** The report of the stock set that the user has last inspected. */
  referenceInspection: SchemaInspectionReport | undefined
  /**
   * Sets the initial source only. `useState` ignores later values, so changing this prop while the
   * inspector is mounted has no effect.
   */
  startsAtInspected: boolean
}

/** Shows how far the program understands each enhancement, and why. Nothing can be changed here. */
export function SchemaInspector({ editor, referenceInspection, startsAtInspected }: SchemaInspectorProps) {
  const { set, validation } = editor
  const [isReference, setReference] = useState(startsAtInspected)
  const [selected, setSelected] = useState(0)
  // Inspects the draft again only when the set or its validation issues change, so choosing an
  // entry or switching the source reuses the report. The comparison is by identity: an edit has to
  // produce a new `set` object, as one changed in place would leave the old report on screen.
  const currentInspection = useMemo(
    () => inspectSchema(set.boostSet, set.enhancements, validation.issues),
    [set, validation.issues],
  )
  // Stays undefined on the reference side until a stock set has been inspected. The empty state
  // then takes the place of list and details, while the source buttons remain usable.
  const report = isReference ? referenceInspection : currentInspection
  // The selection is a position and is kept when the source changes. With position 8 selected,
  // switching to a report with 5 entries gives undefined, and no details are drawn until an entry
  // is chosen.
  const entry = report?.enhancementReports[selected]
  // The label also decides which source a click selects, so rewording "Reference Set" on the
  // button means changing this comparison as well.
  const source = (label: string, isOn: boolean) => (
    <button type="button" aria-pressed={isOn} onClick={() => setReference(label === 'Reference Set')}>
      {label}
    </button>
  )

  return (
    <div className="grid gap-3">
      <Panel className="grid gap-3">
        <div>
          <h2 className="font-semibold">Schema Inspector</h2>
          <p className="text-sm text-muted">
            Read-only schema diagnostics for supported editable, supported read-only, preserved, and blocking states.
          </p>
        </div>
        <div className="tm-tokens">
          {source('Current Draft', !isReference)}
          {source('Reference Set', isReference)}
        </div>
        {report && (
          <div className="tm-row gap-1.5">
            <Badges of={countBadges(report)} />
            {!isReference && <Badges of={setBadges(set.boostSet)} />}
          </div>
        )}
        <Notice tone="info">
          Inspector mode is non-destructive and does not provide editing for unsupported schemas.
        </Notice>
      </Panel>
      {!report && (
        <EmptyState
          title="No schema inspection source is available yet."
          description="Open the schema inspector of a set in the Reference Browser first."
        />
      )}
      {report && (
        <div className="grid items-start gap-3 lg:grid-cols-[18rem_minmax(0,1fr)]">
          <Panel padding="sm" className="grid gap-2">
            <h3 className="font-semibold">Enhancement Schema Entries</h3>
            {report.enhancementReports.length === 0 && <p className="text-sm text-muted">This set has none yet.</p>}
            <ul className="grid max-h-128 gap-1 overflow-y-auto">
              {report.enhancementReports.map(({ name, schema }, index) => (
                <li key={index}>
                  <button
                    type="button"
                    aria-pressed={index === selected}
                    className="grid w-full gap-1 rounded-lg p-2 text-left text-sm wrap-anywhere hover:bg-ink/5 aria-pressed:bg-accent/15"
                    onClick={() => setSelected(index)}
                  >
                    {name}
                    <span>
                      <SupportLevelBadge level={schema.level} />
                    </span>
                  </button>
                </li>
              ))}
            </ul>
          </Panel>
          {entry && <SchemaEntry entry={entry} />}
        </div>
      )}
    </div>
  )
}

/**
 * Counts of 0 are shown too, so the row has the same badges in the same order for each report.
 */
const countBadges = ({ counts }: SchemaInspectionReport): Badge[] => [
  { text: `editable: ${counts.supportedEditable}` },
  { text: `read-only: ${counts.supportedReadOnly}`, variant: 'info' },
  { text: `preserved: ${counts.unsupportedPreserved}`, variant: 'warning' },
  { text: `blocking: ${counts.unsupportedBlocking}`, variant: 'error' },
]

/**
 * The status has three outcomes: "supported" or "unsupported" for a path with a known category,
 * and "unmapped" for one without, which then reads "category: unknown (unmapped)". If the set
 * counts as Hami specialized but lists no families, "detected" stands in for their names.
 * Conditions that fail leave false in the list.
 */
function setBadges({ AllowedPowerCategories, ArchetypeSpecialization, HamiSpecialization }: AnalyzedBoostSet) {
  const category = findCategoryByIncludePath(AllowedPowerCategories)
  const status = category ? (category.supported ? 'supported' : 'unsupported') : 'unmapped'
  return [
    AllowedPowerCategories !== '' && { text: `category: ${category?.label ?? 'unknown'} (${status})` },
    ArchetypeSpecialization.isArchetypeSet && {
      text: `archetype family: ${ArchetypeSpecialization.archetypeFamily}`,
      hue: INDIGO,
    },
    HamiSpecialization.isHamiSpecialized && {
      text: `Hami-O families: ${HamiSpecialization.families.join(', ') || 'detected'}`,
      hue: EMERALD,
    },
  ]
}
