/*
 * Shows the powers of a mechanic for reading only: a diagram, a list with the role of each power,
 * and notes on the injection and the engine where there are any. A click on a stage of the diagram
 * moves the focus to the entry whose id carries the same kind. Unlike a card that can be edited,
 * an entry here has nothing to open.
 */
import { counted } from '#ui/kit/counted.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { describeChainPower } from './chainRoles.ts'
import { MechanicDiagram } from './MechanicDiagram.tsx'
import { STAGE_KIND_HUES } from './stageKinds.ts'

/** Shows the powers of a stored mechanic, and how they work together. */
export function MechanicChain({ record: { mechanic } }: { record: InherentMechanicRecord }) {
  // `injection` and `engineNote` may be missing, and each has its own paragraph only when it is
  // set.
  const { name, powers, injection, engineNote } = mechanic
  return (
    <section aria-label="Power chain" className="grid gap-3">
      <h2 className="text-xl font-semibold">Power Chain ({powers.length})</h2>
      <MechanicDiagram mechanic={mechanic} onOpen={({ kind }) => document.getElementById(`chain-${kind}`)?.focus()} />
      <ul className="grid gap-2">
        {powers.map((power, index) => {
          // `kind` also forms the id that the diagram looks up. The `tabIndex` of -1 lets a script
          // focus the entry without adding it to the tab order.
          const { label, kind, blurb } = describeChainPower(mechanic, power)
          return (
            <li key={index} id={`chain-${kind}`} tabIndex={-1} className="tm-chain-power p-3">
              <span className="tm-row">
                <b>{power.name}</b>
                <StatusPill hue={STAGE_KIND_HUES[kind]}>{label}</StatusPill>
                <StatusPill>{power.type}</StatusPill>
                <code>{power.path}</code>
              </span>
              {blurb && <span>{blurb}</span>}
              <small>
                {counted(power.attribMods.length, 'AttribMod')}
                {power.buyRequires && ` · Gate: ${power.buyRequires}`}
              </small>
            </li>
          )
        })}
      </ul>
      {injection && (
        <p id="chain-injection" tabIndex={-1} className="text-muted">
          Includes a powerset injection spec (<code>{name}.injection.json</code>) for the gated powerset's attack
          powers.
        </p>
      )}
      {engineNote && <Notice tone="warning">{engineNote}</Notice>}
    </section>
  )
}
