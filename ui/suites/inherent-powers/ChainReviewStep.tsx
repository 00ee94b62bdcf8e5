/*
 * Lists the chain's powers as cards that open for editing, below a diagram whose stages lead to
 * them. The diagram and the cards are tied by the kind of a role: a click on a stage looks up the
 * first power of that kind, opens its card and moves the focus there. Edits go the other way by
 * position, as each card passes its index to `updatePower`. While the chain has manual edits, a
 * notice offers to regenerate it.
 */
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { isChainCustomized, regenerateChain, updatePower } from '#ui/records/inherent-powers/editMechanic.ts'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { ChainPowerCard } from './ChainPowerCard.tsx'
import { describeChainPower } from './chainRoles.ts'
import { MechanicDiagram } from './MechanicDiagram.tsx'
import { useMechanicStudio } from './useMechanicStudio.ts'

/** The step with the powers that the template has made. The user can edit each of them. */
export function ChainReviewStep(form: OwnRowProps<InherentMechanicRecord>) {
  const { mechanic, change, changeChain } = useMechanicStudio(form)
  // The position of the open card, or undefined when all are closed. One number means that opening
  // a card closes the one before it.
  const [open, setOpen] = useState<number>()
  const { powers, injection } = mechanic
  // Must stay below the hooks above, since React needs them to run in the same order on each
  // render.
  if (powers.length === 0) return <p className="col-span-full text-muted">Choose a template first.</p>

  // Keeps the order of `powers`, so an index into `links` is also the index that `updatePower`
  // expects.
  const links = powers.map(power => ({ power, role: describeChainPower(mechanic, power) }))
  return (
    <div className="col-span-full grid gap-4">
      <MechanicDiagram
        mechanic={mechanic}
        onOpen={({ kind }) => {
          // When two powers share a kind, the first is taken, which is also the element that
          // `getElementById` finds for their common id.
          const index = links.findIndex(({ role }) => role.kind === kind)
          // 0 is a valid index, hence the comparison. A stage without a card, as the injection can
          // be, gives -1 and leaves the open card as it is.
          if (index >= 0) setOpen(index)
          // The id is on the card's button or, for the injection, on a block that takes focus
          // through its `tabIndex` of -1. If there is no such element, nothing happens.
          document.getElementById(`chain-${kind}`)?.focus()
        }}
      />
      {isChainCustomized(mechanic) && (
        <Notice tone="warning">
          Chain has manual edits — parameter changes will regenerate it.
          <Button
            size="small"
            className="justify-self-start"
            onClick={() => change(regenerateChain, 'Chain regenerated from template defaults.')}
          >
            Regenerate from template
          </Button>
        </Notice>
      )}
      <ol className="grid gap-2">
        {links.map(({ power, role }, index) => (
          <ChainPowerCard
            key={index}
            power={power}
            role={role}
            isOpen={open === index}
            onToggle={() => setOpen(open === index ? undefined : index)}
            onChange={update => changeChain(now => updatePower(now, index, update))}
          />
        ))}
      </ol>
      {injection && (
        <div id="chain-injection" tabIndex={-1}>
          <Notice tone="info">
            <p>
              This inherent power also carries an <b>injection spec</b>: a kGrantPower/Reward AttribMod merged into the
              attack powers of the gated powerset. App-created powersets receive it automatically at powerset export;
              for canonical powersets it ships as a manual <code>{mechanic.name}.injection.json</code> fragment (see
              Review & Export).
            </p>
          </Notice>
        </div>
      )}
    </div>
  )
}
