import { toInternalName } from '../identifier.ts'
import { fieldsOf } from '../looseValue.ts'
import { createInherentMechanic, type InherentMechanic, type MechanicParameter } from './inherentMechanic.ts'
import { createAttribModRecord } from './mechanics/mechanicAttribMod.ts'
import type { MechanicScope } from './mechanics/mechanicEnumerations.ts'
import { createPowerRecord, normalizeMechanicPower, type PowerRecord } from './mechanics/mechanicPower.ts'
import {
  createMechanicFromTemplate,
  getMechanicTemplate,
  resolveTemplateParameters,
} from './mechanics/mechanicTemplates.ts'

/** Builds the mechanic from its template; undefined while the template or the scope is not chosen. */
function buildFromTemplate(mechanic: InherentMechanic): InherentMechanic | undefined {
  if (!mechanic.scope || !getMechanicTemplate(mechanic.templateId)) return undefined
  return { ...mechanic, ...createMechanicFromTemplate({ ...mechanic, parameterOverrides: mechanic.parameters }) }
}

/**
 * Whether powers of the chain differ from what the template makes. Building the chain again would lose those changes.
 */
export function isChainCustomized(mechanic: InherentMechanic): boolean {
  const built = buildFromTemplate(mechanic)?.powers ?? []
  return mechanic.powers.length > 0 && JSON.stringify(built) !== JSON.stringify(mechanic.powers)
}

/** Builds the chain again. A chain that can't be built stays as it was. */
export const regenerateChain = (mechanic: InherentMechanic): InherentMechanic => buildFromTemplate(mechanic) ?? mechanic

const { chainTemplate, templateId, parameters, powers, injection, engineNote } = createInherentMechanic()
const NO_CHAIN = { chainTemplate, templateId, parameters, powers, injection, engineNote }

/**
 * Sets who receives the mechanic. Clears the gate, which belongs to the old scope, and the template if it doesn't
 * support the new one.
 */
export function setScope(mechanic: InherentMechanic, scope: MechanicScope): InherentMechanic {
  const isKept = getMechanicTemplate(mechanic.templateId)?.scopes.includes(scope)
  return regenerateChain({ ...mechanic, ...(!isKept && NO_CHAIN), scope, classGate: '', powerGate: '' })
}

export const setGate = (
  mechanic: InherentMechanic,
  gate: Partial<Pick<InherentMechanic, 'classGate' | 'powerGate'>>,
): InherentMechanic => regenerateChain({ ...mechanic, ...gate })

export const selectTemplate = (mechanic: InherentMechanic, id: string): InherentMechanic =>
  getMechanicTemplate(id)
    ? regenerateChain({ ...mechanic, templateId: id, parameters: resolveTemplateParameters(id) })
    : mechanic

export const setParameter = (mechanic: InherentMechanic, key: string, value: MechanicParameter): InherentMechanic =>
  regenerateChain({ ...mechanic, parameters: { ...mechanic.parameters, [key]: value } })

/**
 * Sets the internal name, after which the powers are named too. From then on it doesn't change with the display name.
 */
export const setName = (mechanic: InherentMechanic, typed: string): InherentMechanic =>
  regenerateChain({ ...mechanic, name: toInternalName(typed), nameFollows: false })

export function setDisplayName(mechanic: InherentMechanic, displayName: string): InherentMechanic {
  const now = { ...mechanic, displayName }
  return mechanic.nameFollows ? regenerateChain({ ...now, name: toInternalName(displayName) }) : now
}

/** Sets the icon of the mechanic and of its powers. A power with an icon of its own keeps it. */
export const setIcon = (mechanic: InherentMechanic, icon: string): InherentMechanic => ({
  ...mechanic,
  icon,
  powers: mechanic.powers.map(power =>
    (power.iconName ?? '') === mechanic.icon ? { ...power, iconName: icon || null } : power,
  ),
})

/** Sets emptied fields to null, so that they have no line in the file, like fields that were never filled. */
const clearEmptied = <R extends object>(usual: R, record: R): R => ({
  ...record,
  ...Object.fromEntries(
    Object.entries(usual).flatMap(([field, value]) =>
      value === null && fieldsOf(record)[field] === '' ? [[field, null]] : [],
    ),
  ),
})

const readEdited = (power: PowerRecord) =>
  normalizeMechanicPower({
    ...clearEmptied(createPowerRecord(), power),
    attribMods: power.attribMods.map(mod => clearEmptied(createAttribModRecord(), mod)),
  })

/** Changes one power of the chain by hand. */
export const updatePower = (
  mechanic: InherentMechanic,
  index: number,
  update: (power: PowerRecord) => PowerRecord,
): InherentMechanic => ({
  ...mechanic,
  powers: mechanic.powers.map((power, at) => (at === index ? readEdited(update(power)) : power)),
})
