/*
 * Turns the analyses of a set into five folded tables with one common layout. The texts and
 * message IDs come from the export list, while the proc, recipe and schema tables have one row per
 * enhancement. Small functions reduce each source to a Row, and Analysis draws the rows without
 * knowing what they are about. Nothing here can change the set.
 */
import type { ReactNode } from 'react'
import type { AnalyzedEnhancement } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { EnhancementExportList } from '#ui/defs/enhancements/enhancementFiles.ts'
import { type Badge, Badges, EMERALD, INDIGO } from '../Badges.tsx'

/**
 * The common shape of a table row. Falsy entries in lines are not drawn, and badges may hold false
 * or null, so a row can write its conditions inline.
 */
interface Row {
  title: string
  lines: ReactNode[]
  badges: (Badge | false | null)[]
}

/**
 * A table without rows is not drawn at all, not even its title; otherwise the title is followed by
 * the number of rows.
 */
interface AnalysisProps {
  title: string
  rows: readonly Row[]
}

/** One table about the whole set, closed at first. */
const Analysis = ({ title, rows }: AnalysisProps) =>
  rows.length > 0 && (
    <details className="rounded-lg border border-line">
      <summary className="cursor-pointer p-3 font-semibold">
        {title} <span className="font-normal text-muted">{rows.length}</span>
      </summary>
      <ul className="max-h-96 divide-y divide-line overflow-y-auto border-t border-line text-sm">
        {rows.map(({ title: name, lines, badges }, index) => (
          <li key={index} className="tm-row p-2 px-3">
            <div className="mr-auto min-w-0 wrap-anywhere">
              <b className="font-medium">{name}</b>
              {lines.map(
                (line, at) =>
                  line && (
                    <div key={at} className="text-muted">
                      {line}
                    </div>
                  ),
              )}
            </div>
            <div className="tm-row gap-1">
              <Badges of={badges} />
            </div>
          </li>
        ))}
      </ul>
    </details>
  )

interface AnalysisTablesProps {
  enhancements: readonly AnalyzedEnhancement[]
  list: EnhancementExportList
}

/**
 * Names a row whose enhancement has no name yet by its position, counted from one: index 0 gives
 * "Enhancement_1".
 */
const nameOf = ({ Name }: AnalyzedEnhancement, index: number) => Name || `Enhancement_${index + 1}`

/** Tables that show where the texts come from, and the state of the procs, recipes and schemas. */
export const AnalysisTables = ({ enhancements, list: { stringAnalysis, messageEntries } }: AnalysisTablesProps) => (
  <div className="grid gap-2">
    <Analysis
      title="String Analysis"
      rows={stringAnalysis.map(({ scope, field, value, mode, generatedId, invalidFormat, requiresMsOutput }) => ({
        title: `${scope}.${field}`,
        lines: [value || '(empty)'],
        badges: [
          invalidFormat ? { text: 'invalid format', variant: 'error' } : { text: mode },
          generatedId !== null && { text: generatedId, variant: 'info' },
          requiresMsOutput && { text: '.ms' },
        ],
      }))}
    />
    <Analysis
      title="Message IDs"
      rows={messageEntries.map(({ id, scope, field, status }) => ({
        title: id,
        lines: [`${scope}.${field}`],
        badges: [{ text: status, variant: status === 'generated' ? 'info' : 'default' }],
      }))}
    />
    <Analysis title="Proc Analysis" rows={enhancements.map(procRow)} />
    <Analysis title="Recipe Linkage Analysis" rows={enhancements.map(recipeRow)} />
    <Analysis title="Schema Support Analysis" rows={enhancements.map(schemaRow)} />
  </div>
)

/**
 * Takes the arguments in the order in which map passes them, as the other two row functions do, so
 * each can be handed to map directly. The index has to be the position in the set, because nameOf
 * may build the title from it.
 */
function procRow(enhancement: AnalyzedEnhancement, index: number): Row {
  // Unsupported blocks are counted in a badge of their own, which appears from one block on; the
  // line counts procBlocks and stays even at zero.
  const { hasProcSupport, editable, procBlocks, unsupportedBlocks } = enhancement.ProcSupport
  return {
    title: nameOf(enhancement, index),
    lines: [`${procBlocks.length} proc block(s)`],
    badges: [
      hasProcSupport ? { text: 'proc-bearing', variant: 'active' } : { text: 'standard' },
      { text: editable ? 'editable' : 'read-only' },
      unsupportedBlocks.length > 0 && { text: `unsupported ${unsupportedBlocks.length}`, variant: 'error' },
    ],
  }
}

/**
 * Linked and enabled are separate facts, and each has a badge for both outcomes.
 */
function recipeRow(enhancement: AnalyzedEnhancement, index: number): Row {
  // The error badge needs three things at once: a linked recipe, one that is not editable, and a
  // stated reason. An unlinked enhancement therefore does not get it, even when a reason is given.
  const { templates, mergeSupport, hasRecipeLinkage, enabled, editable, unsupportedReason } = enhancement.RecipeLinkage
  return {
    title: nameOf(enhancement, index),
    lines: [`${templates.length} template(s)`, mergeSupport.reason],
    badges: [
      { text: hasRecipeLinkage ? 'recipe-linked' : 'no linkage' },
      { text: enabled ? 'enabled' : 'disabled' },
      hasRecipeLinkage && !editable && unsupportedReason !== null && { text: 'unsupported', variant: 'error' },
      { text: mergeSupport.mode, variant: mergeSupport.mode === 'merge_ready' ? 'success' : 'default' },
    ],
  }
}

/**
 * Combines three analyses in one row. The archetype and Hami-O badges come in pairs, the family
 * and whether its constraint is present, and both of a pair are left out when the family is null.
 */
function schemaRow(enhancement: AnalyzedEnhancement, index: number): Row {
  const { SchemaSupport, ArchetypeSupport, HamiSupport } = enhancement
  // Just the first blocking and the first preserved reason get a line; with an empty list the
  // entry is undefined and is skipped. The last badge checks for blocking reasons first: one
  // blocking and two read-only reasons give "unsupported blocking", two read-only reasons alone
  // give "supported read-only", and neither gives "supported editable".
  const { level, blockingReasons, readOnlyReasons, preservedReasons } = SchemaSupport
  const { archetypeFamily, slotRequiresArchetypeConstraint } = ArchetypeSupport
  const { family, hasHamidonBoostFlag } = HamiSupport
  return {
    title: nameOf(enhancement, index),
    lines: [
      level,
      blockingReasons[0] && <span className="text-danger">{blockingReasons[0]}</span>,
      preservedReasons[0] && <span className="text-warning">{preservedReasons[0]}</span>,
    ],
    badges: [
      archetypeFamily !== null && { text: `AT ${archetypeFamily}`, hue: INDIGO },
      family !== null && { text: `Hami-O ${family}`, hue: EMERALD },
      SchemaSupport.hasUnknownTopLevelFields && { text: 'unknown top-level' },
      SchemaSupport.hasUnknownProcFields && { text: 'unknown proc fields' },
      archetypeFamily !== null && { text: slotRequiresArchetypeConstraint ? 'AT constrained' : 'AT unconstrained' },
      family !== null && { text: hasHamidonBoostFlag ? 'Hami constrained' : 'Hami unconstrained' },
      blockingReasons.length > 0
        ? { text: 'unsupported blocking', variant: 'error' }
        : { text: readOnlyReasons.length > 0 ? 'supported read-only' : 'supported editable' },
    ],
  }
}
