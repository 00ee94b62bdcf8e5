/*
 * Offers three small forms that each produce a complete new curve and hand it to the same
 * callback. They share a frame that draws the button and the messages and handles the Enter key,
 * while each tool keeps its typed text or choice in its own state. A tool clears its input after a
 * successful change and leaves it in place otherwise, so that the user can correct it.
 */
import { TriangleAlert } from 'lucide-react'
import { type KeyboardEvent, type ReactNode, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { readNumber } from '#ui/kit/form/readNumber.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { showWhole } from '#ui/kit/showWhole.ts'
import { buildLevelCurve, isLevelCurve, LEVEL_COUNT, scaleTable } from '#ui/records/archetypes/levelCurves.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { formatStatValue } from './statRows.ts'

interface ToolProps {
  attribute: string
  /**
   * The curve in force: the override if there is one, otherwise that of the base. Scaling and
   * empty end boxes start from it.
   */
  curve: readonly number[]
  onChange: (values: readonly number[]) => void
}

/** Three tools that change a whole curve at once: by its ends, by a factor, or as a copy of another. */
export const CurveTools = ({ base, ...tool }: ToolProps & { base: ArchetypeCatalogEntry }) => (
  <div className="tm-curve-tools">
    <EndpointTool {...tool} />
    <ScaleTool {...tool} />
    <CopyTool {...tool} base={base} />
  </div>
)

interface ToolFrameProps {
  title: string
  note?: string
  button: string
  /**
   * Governs both the button and the Enter key. It tells that something was entered, not that the
   * entry is valid; that is checked when the tool is applied.
   */
  isReady: boolean
  /** Why the tool did nothing. */
  fault?: string
  onApply: () => void
  children: ReactNode
}

function ToolFrame({ title, note, button, isReady, fault, onApply, children }: ToolFrameProps) {
  // Enter applies the tool here. Otherwise the form around it would go to its next step.
  const applyOnEnter = (event: KeyboardEvent) => {
    // Enter on a button already causes a click in the browser. Cancelling the key there would
    // suppress that click.
    if (event.key !== 'Enter' || event.target instanceof HTMLButtonElement) return
    event.preventDefault()
    event.stopPropagation()
    // The key is swallowed before this check, so Enter in a tool that isn't ready does nothing at
    // all instead of reaching the form.
    if (isReady) onApply()
  }
  return (
    <fieldset onKeyDown={applyOnEnter}>
      <legend>{title}</legend>
      {children}
      <Button disabled={!isReady} onClick={onApply}>
        {button}
      </Button>
      {fault && (
        <div role="alert" ref={showWhole} className="tm-field-error">
          <TriangleAlert aria-hidden />
          {fault}
        </div>
      )}
      {note && <p>{note}</p>}
    </fieldset>
  )
}

const MODES = [
  { value: 'geometric', label: 'Ease (canonical growth)' },
  { value: 'linear', label: 'Linear' },
] as const

/** Shortens a value to five digits, because the boxes have no room for more. */
const shortValue = (value: number | undefined) => formatStatValue(Number(value?.toPrecision(5)))

/** Says why a typed text can't be used. Returns an empty text if it can, or if nothing was typed. */
const numberFault = (typed: string) =>
  typed.trim() && readNumber(typed, null) === null
    ? `"${typed.trim()}" is not a number. Decimals need a point, as in 1.25.`
    : ''

/** The typed value of an end of the curve. An empty box keeps the current one. */
const endOf = (typed: string, now: number | undefined) => (typed.trim() ? readNumber(typed, null) : now) ?? NaN

/**
 * Rebuilds the curve between two ends. If only one box is filled, the other end keeps its current
 * value, but the levels between are still computed anew from the chosen growth, so earlier edits
 * of single levels are lost.
 */
function EndpointTool({ curve, onChange }: ToolProps) {
  const [first, setFirst] = useState('')
  const [last, setLast] = useState('')
  const [mode, setMode] = useState<'geometric' | 'linear'>('geometric')
  const [fault, setFault] = useState('')
  const [start, end] = [curve[0], curve[LEVEL_COUNT - 1]]

  // Wraps a setter so that typing in either box also removes the message about the last attempt.
  const typeInto = (set: (typed: string) => void) => (typed: string) => {
    set(typed)
    setFault('')
  }
  const apply = () => {
    // Set before the curve is checked, so the message appears although the function then stops. If
    // both texts are unreadable, the first one is reported.
    setFault(numberFault(first) || numberFault(last))
    // An unreadable text enters as NaN. The result is passed on only if isLevelCurve accepts it.
    const bent = buildLevelCurve(endOf(first, start), endOf(last, end), mode)
    if (!isLevelCurve(bent)) return
    onChange(bent)
    setFirst('')
    setLast('')
  }
  return (
    <ToolFrame title="Set endpoints" button="Apply" isReady={first !== '' || last !== ''} fault={fault} onApply={apply}>
      <div className="flex gap-2">
        <Input
          inputMode="decimal"
          aria-label="Level 1"
          placeholder={`L1: ${shortValue(start)}`}
          value={first}
          onChange={typeInto(setFirst)}
        />
        <Input
          inputMode="decimal"
          aria-label={`Level ${LEVEL_COUNT}`}
          placeholder={`L${LEVEL_COUNT}: ${shortValue(end)}`}
          value={last}
          onChange={typeInto(setLast)}
        />
      </div>
      <Select aria-label="Growth" value={mode} options={MODES} onChange={setMode} />
    </ToolFrame>
  )
}

function ScaleTool({ curve, onChange }: ToolProps) {
  const [typed, setTyped] = useState('')
  const [fault, setFault] = useState('')
  const apply = () => {
    // An unreadable text counts as 0 and so falls under the next check. There numberFault goes
    // first: a word is reported as not a number, while -2 gets the message about the factor.
    const factor = readNumber(typed, null) ?? 0
    if (factor <= 0) return setFault(numberFault(typed) || 'The factor must be above 0.')
    // Scales the current values and not those of the base, so repeated use adds up: 1.25 applied
    // twice amounts to 1.5625.
    onChange(scaleTable(curve, factor))
    setTyped('')
  }
  return (
    <ToolFrame
      title="Scale whole curve"
      note="Multiplies every level by the factor."
      button="Scale ×"
      isReady={typed !== ''}
      fault={fault}
      onApply={apply}
    >
      <Input
        inputMode="decimal"
        aria-label="Factor"
        placeholder="Factor, e.g. 1.25"
        value={typed}
        onChange={text => {
          setTyped(text)
          setFault('')
        }}
      />
    </ToolFrame>
  )
}

function CopyTool({ attribute, onChange, base }: ToolProps & { base: ArchetypeCatalogEntry }) {
  const [sourceId, setSourceId] = useState('')
  // The base itself is left out, since copying it would only store the inherited values as an
  // override.
  const sources = listArchetypes().filter(({ id }) => id !== base.id)
  const apply = () => {
    // A class without the table or without this attribute gives undefined. The check below then
    // ends the function, and both the curve and the choice stay as they are.
    const curve = sources.find(({ id }) => id === sourceId)?.attribTables.AttribMaxTable?.[attribute]
    if (!isLevelCurve(curve)) return
    onChange(curve)
    setSourceId('')
  }
  return (
    <ToolFrame
      title="Copy from another archetype"
      note={`Copies that AT's ${attribute} curve verbatim as your override.`}
      button="Copy"
      isReady={sourceId !== ''}
      onApply={apply}
    >
      <Select
        aria-label="Source archetype"
        placeholder="Pick a source AT..."
        value={sourceId}
        options={sources.map(({ id, displayName }) => ({ value: id, label: `${displayName} (${id})` }))}
        onChange={setSourceId}
      />
    </ToolFrame>
  )
}
