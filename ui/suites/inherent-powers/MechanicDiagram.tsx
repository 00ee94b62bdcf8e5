/*
 * Joins two sources into one picture: the stages come from the template, and their descriptions
 * from the roles of the mechanic's actual powers, matched by kind.
 */
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { ChainDiagram } from './ChainDiagram.tsx'
import { describeChainPower } from './chainRoles.ts'
import { type ChainStage, getTemplateGallery } from './templateGallery.ts'

/**
 * Fixed text, because the injection is described apart from the powers' roles.
 */
const INJECTION = 'Each attack of the powerset grants one more stack, up to the cap.'

/** Draws the chain of a mechanic. Each stage tells what its power does. */
export function MechanicDiagram({
  mechanic,
  onOpen,
}: {
  mechanic: InherentMechanic
  onOpen: (stage: ChainStage) => void
}) {
  // The first role of a kind supplies the text. A stage without a matching power gets an empty
  // one.
  const roles = mechanic.powers.map(power => describeChainPower(mechanic, power))
  return (
    <ChainDiagram
      stages={getTemplateGallery(mechanic.templateId).stages}
      describe={({ kind }) =>
        kind === 'injection' ? INJECTION : (roles.find(role => role.kind === kind)?.blurb ?? '')
      }
      onOpen={onOpen}
    />
  )
}
