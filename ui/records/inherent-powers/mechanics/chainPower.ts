import type { InherentMechanic } from '../inherentMechanic.ts'
import { createPowerRecord, INHERENT_SET_PATH, type PowerRecord } from './mechanicPower.ts'

/** The fields of a mechanic that the builder of its chain needs. */
export type ChainSource = Pick<InherentMechanic, 'name' | 'icon' | 'powerGate' | 'parameters'>

/** Makes a power of a chain. Its name is the mechanic's with an ending, such as `_Buff`. */
export const chainPower = ({ name, icon }: ChainSource, ending: string, fields: Partial<PowerRecord>): PowerRecord =>
  createPowerRecord({
    path: `${INHERENT_SET_PATH}.${name}${ending}`,
    name: `${name}${ending}`,
    iconName: icon || null,
    ...fields,
  })
