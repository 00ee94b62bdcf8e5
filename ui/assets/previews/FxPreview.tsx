/*
 * Shows an effect file in one of two ways, chosen by the file name. A `.pfx` file is parsed into
 * fields, which are sorted into titled sections; other files appear as plain text, cut to a
 * maximum length. Both ways start with the same list of facts and show the same message when there
 * is nothing to display.
 */
import { useMemo } from 'react'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { formatAssetBytes } from '../entries/formatAssetBytes.ts'
import { type PfxFields, type PfxValue, isBits, isEffectPath, parsePfxText } from './parsePfxText.ts'
import { PreviewMessage } from './PreviewMessage.tsx'

const MOST_LETTERS = 5000

type Field = readonly [key: string, value: PfxValue]

/**
 * Used both to sort fields into a section and to mark a section in which each value is a number.
 */
const isNumber = ([, value]: Field) => typeof value === 'number'

/** Each field is shown in the first section that accepts it. */
const SECTIONS: readonly (readonly [title: string, takes: (field: Field) => boolean])[] = [
  ['Bit Flags', ([key]) => isBits(key)],
  ['FX Paths', ([key]) => isEffectPath(key)],
  ['Timing & Values', isNumber],
  ['Other Properties', () => true],
]

/**
 * A field belongs to the section whose index `findIndex` returns, so it appears exactly once. A
 * numeric field whose key passes `isBits` matches sections 0, 2 and 3 and lands in 0. The last
 * section accepts everything and must stay last, or it would take fields from those after it.
 * Sections without fields are dropped.
 */
const sectionsOf = (fields: PfxFields) =>
  SECTIONS.map(([title], place) => ({
    title,
    fields: [...fields].filter(field => SECTIONS.findIndex(([, takes]) => takes(field)) === place),
  })).filter(section => section.fields.length > 0)

/**
 * The record of these rows is the file size itself, so the formatter can serve as the first row's
 * function directly.
 */
const factsOf = (type: string): readonly FactRow<number>[] => [
  ['File Size:', formatAssetBytes],
  ['Type:', () => type],
]

export function FxPreview({ bytes, name }: { bytes: Uint8Array; name: string }) {
  const text = useMemo(() => new TextDecoder().decode(bytes), [bytes])
  // The extension is compared without regard to case. This comes before the check for empty text
  // because `PfxPreview` does its own check, on the parsed fields.
  if (name.toLowerCase().endsWith('.pfx'))
    return <PfxPreview fields={parsePfxText(text)} name={name} size={bytes.length} />
  if (!text) return <PreviewMessage title="Unable to parse FX file" />
  return (
    <div className="tm-preview-text">
      <h3>{name}</h3>
      <FactList rows={factsOf('Particle FX')} record={bytes.length} />
      <h4>File Content (Preview)</h4>
      <pre className="whitespace-pre-wrap">{text.slice(0, MOST_LETTERS)}</pre>
    </div>
  )
}

function PfxPreview({ fields, name, size }: { fields: PfxFields; name: string; size: number }) {
  if (fields.size === 0) return <PreviewMessage title="Unable to parse FX file" />
  return (
    <div className="tm-preview-text">
      <h3>{name}</h3>
      <FactList rows={factsOf('Animation FX (PFX)')} record={size} />
      <p className="text-muted">
        PFX files define animation effects, timing, and particle systems for powers and abilities.
      </p>
      {sectionsOf(fields).map(section => (
        <section key={section.title}>
          <h4>{section.title}</h4>
          <dl className="tm-pfx-fields" data-numbers={section.fields.every(isNumber) || undefined}>
            {section.fields.map(([key, value]) => (
              <div key={key}>
                <dt>{key}</dt>
                <dd>
                  {typeof value === 'object' ? value.map(word => <StatusPill key={word}>{word}</StatusPill>) : value}
                </dd>
              </div>
            ))}
          </dl>
        </section>
      ))}
    </div>
  )
}
