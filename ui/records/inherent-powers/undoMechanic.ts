import { isChainCustomized, regenerateChain, setIcon } from './editMechanic.ts'
import type { InherentMechanic } from './inherentMechanic.ts'
import { resolveTemplateParameters } from './mechanics/mechanicTemplates.ts'

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

const isTuned = ({ templateId, parameters }: InherentMechanic) =>
  !isSame(parameters, resolveTemplateParameters(templateId))

/** Tells the user what else a change of the mechanic has discarded; undefined if nothing. */
export function lossOf(before: InherentMechanic, after: InherentMechanic): string | undefined {
  if (before.powers.length > 0 && after.powers.length === 0)
    return 'The template is not made for this receiver. It is gone, with its numbers and its chain of powers.'
  if (isChainCustomized(before) && !isChainCustomized(after))
    return 'The power chain was regenerated from the template; manual chain edits were replaced.'
  if (before.templateId && before.templateId !== after.templateId && isTuned(before))
    return 'The numbers that you had tuned went with the template before.'
  const gate = before.classGate || before.powerGate
  return gate && before.scope !== after.scope ? `${gate} no longer receives the mechanic.` : undefined
}

const chainOf = ({ chainTemplate, powers, injection, engineNote }: InherentMechanic) => ({
  chainTemplate,
  powers,
  injection,
  engineNote,
})

const builtFrom = ({ scope, classGate, powerGate, templateId, name, parameters }: InherentMechanic) => [
  scope,
  classGate,
  powerGate,
  templateId,
  name,
  parameters,
]

/**
 * Restores the fields that a change has set. What was typed into them since belongs to the same change, so it is
 * replaced.
 */
const giveBack = <R extends object>(now: R, before: R, after: R): R => {
  const later = new Map<string, unknown>(Object.entries(after))
  const changed = Object.entries(before).filter(([field, value]) => !isSame(value, later.get(field)))
  return { ...now, ...Object.fromEntries(changed) }
}

/** Undoes a change, and restores the chain of powers as it was. What was typed in other fields since then stays. */
export function undoMechanic(now: InherentMechanic, before: InherentMechanic, after: InherentMechanic) {
  const isOtherTemplate = before.templateId !== after.templateId
  const isWorkedOn = isChainCustomized(now)
  // The user has already worked on the new template, and that work is not discarded for the old one.
  if (
    isOtherTemplate &&
    (isWorkedOn || !isSame([now.templateId, now.parameters], [after.templateId, after.parameters]))
  )
    return now
  const fields: InherentMechanic = {
    ...giveBack(now, before, after),
    parameters: isOtherTemplate ? before.parameters : giveBack(now.parameters, before.parameters, after.parameters),
    ...chainOf(now),
  }
  if (isWorkedOn) return fields
  if (!isSame(builtFrom(fields), builtFrom(before))) return regenerateChain(fields)
  return setIcon({ ...fields, ...chainOf(before), icon: before.icon }, fields.icon)
}
