/*
 * Edits one attribute's curve at a time on top of the values of a base class. The base table
 * supplies the attributes and the inherited numbers, and an entry in the edits takes their place
 * for the chart, the tools and the grid. Tools and reset go through a replacement that can offer
 * an undo, whereas typing in the grid writes directly. All changes leave as functions of the
 * latest overrides, so they build on what is stored at that moment.
 */
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import type { ChangeRecord } from '#ui/kit/form/fieldRows.ts'
import { NumberInput } from '#ui/kit/form/NumberInput.tsx'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { StatOverrides } from '#ui/records/archetypes/archetype.ts'
import { setCurve } from '#ui/records/archetypes/editStatOverrides.ts'
import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { CurveSparkline } from './CurveSparkline.tsx'
import { CurveTools } from './CurveTools.tsx'
import { nameOfBase } from './nameOfBase.ts'
import { formatStatValue, listCurveAttributes } from './statRows.ts'

interface LevelCurveEditorProps {
  base: ArchetypeCatalogEntry
  /**
   * Holds the changed curves by attribute. An attribute without an entry inherits from the base.
   */
  edits: Readonly<Record<string, readonly number[]>>
  onChange: ChangeRecord<StatOverrides | null>
}

/**
 * Used when the base has no curve for the attribute, or no attributes at all, so that the chart
 * and the grid get an empty list instead of undefined.
 */
const NO_CURVE: readonly number[] = []

/**
 * Edits the values that change with the level, one attribute at a time: as a chart, with tools, or number by number.
 */
export function LevelCurveEditor({ base, edits, onChange }: LevelCurveEditorProps) {
  const table = base.attribTables.AttribMaxTable ?? {}
  const attributes = listCurveAttributes(table)
  const [chosen, setChosen] = useState('')
  const [showsAll, setShowsAll] = useState(false)
  // Derived on each render instead of corrected in state. If the base changes and lacks the chosen
  // attribute, the first one takes over, and the old choice returns once a base has it again.
  const attribute = attributes.includes(chosen) ? chosen : (attributes[0] ?? '')
  const baseCurve = table[attribute] ?? NO_CURVE
  // Looks for an entry and doesn't compare values, so an override equal to the base still counts
  // as changed and can be reset.
  const isChanged = Object.hasOwn(edits, attribute)
  // The grid copies this curve with one number replaced. The first edit of an inherited curve
  // therefore stores a full override, with the other levels as they stand in the base, and leaves
  // the base's own array untouched.
  const curve = edits[attribute] ?? baseCurve
  /** Null stands for the values of the base. */
  const setTo = (values: readonly number[] | null) => (now: StatOverrides | null) => setCurve(now, attribute, values)
  // Exchanges the whole curve, or drops the override when given null. Grid edits don't pass
  // through here, because each keystroke would then offer an undo.
  const replace = (values: readonly number[] | null) => {
    // Read before the change is sent, because the undo needs the values that are about to be
    // replaced.
    const own = edits[attribute]
    onChange(setTo(values))
    // Without an earlier override nothing of the user's is lost, and the reset button leads back
    // to the inherited curve.
    if (!own) return
    // Compares the lists as text, with a missing curve and null both as an empty text. If the tool
    // wrote 1,2 and the user has since made it 1,3, the texts differ and the undo leaves the newer
    // edit alone.
    const isAsReplaced = (now: StatOverrides | null) =>
      String(now?.attribMaxTable?.[attribute] ?? '') === String(values ?? '')
    // Works on the overrides at the time of the undo, not on those of this render, so changes made
    // to other attributes in the meantime survive.
    offerUndo(`The values of ${attribute} were replaced.`, () =>
      onChange(now => (isAsReplaced(now) ? setTo(own)(now) : now)),
    )
  }
  const changedCount = Object.keys(edits).length

  return (
    <section aria-labelledby="level-curves" className="grid gap-4">
      <header>
        <h2 id="level-curves" className="tm-row font-semibold">
          Level Curves (AttribMaxTable)
          {changedCount > 0 && <StatusPill variant="warning">{counted(changedCount, 'curve')} modified</StatusPill>}
        </h2>
        <p className="text-sm text-muted">
          Per-level values for levels 1–{LEVEL_COUNT}. Curves you change are marked; everything else inherits from{' '}
          {nameOfBase(base)}.
        </p>
      </header>
      <div className="flex items-end gap-2">
        <Field label="Attribute" className="w-72">
          <Select
            value={attribute}
            options={attributes.map(value => ({
              value,
              label: Object.hasOwn(edits, value) ? `${value} — modified` : value,
            }))}
            onChange={setChosen}
          />
        </Field>
        {isChanged && <Button onClick={() => replace(null)}>Reset to base curve</Button>}
      </div>
      <figure className="grid gap-1">
        <CurveSparkline baseCurve={baseCurve} effectiveCurve={curve} overridden={isChanged} />
        <figcaption className="flex justify-between gap-4 text-sm">
          {[1, LEVEL_COUNT].map(level => (
            <span key={level}>
              Level {level}: <b>{formatStatValue(curve[level - 1])}</b>
              {isChanged && <span className="text-muted"> (base {formatStatValue(baseCurve[level - 1])})</span>}
            </span>
          ))}
        </figcaption>
      </figure>
      <CurveTools base={base} attribute={attribute} curve={curve} onChange={replace} />
      {!isChanged && (
        <p className="text-sm text-muted">
          This curve is currently inherited. Using any tool above (or the grid) creates an override for {attribute}{' '}
          only.
        </p>
      )}
      <Button
        variant="quiet"
        className="justify-self-start"
        aria-expanded={showsAll}
        onClick={() => setShowsAll(!showsAll)}
      >
        Expert: edit all {LEVEL_COUNT} values directly
      </Button>
      {showsAll && (
        <div className="tm-levels">
          {curve.map((value, index) => (
            <Field key={index} label={`L${index + 1}`}>
              <NumberInput
                value={Number(formatStatValue(value))}
                onChange={typed => onChange(setTo(curve.with(index, typed)))}
              />
            </Field>
          ))}
        </div>
      )}
    </section>
  )
}
