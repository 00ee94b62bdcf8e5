/*
 * Builds mechanics that consist of a single automatic power. The passive builder takes its effects
 * from the parameters and uses a marker only when there are none, while the marker builder puts
 * the marker first and appends further effects to it.
 */
import { type ChainSource, chainPower } from './chainPower.ts'
import { createAttribModRecord } from './mechanicAttribMod.ts'
import { parameterReader } from './mechanicParameters.ts'
import { MARKER_PARAMETERS, PASSIVE_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'

/** An effect that does nothing. The power only exists so that others can check for it. */
const markerMod = (table = 'Ranged_Ones', duration = 0.75) =>
  createAttribModRecord({ table, attrib: 'kNull', target: 'kTarget', duration, allowCombatMods: 'kFalse' })

export function buildPassiveChain(mechanic: ChainSource): PowerRecord[] {
  const read = parameterReader(mechanic, PASSIVE_PARAMETERS)
  const mods = read.mods('mods')
  // An empty list is replaced by one marker with the default table and duration, so the power has
  // at least one effect.
  return [
    chainPower(mechanic, '', {
      type: 'kAuto',
      activatePeriod: read.number('activatePeriod'),
      ignoreStrength: read.text('ignoreStrength'),
      showInManage: 'kFalse',
      maxBoosts: 0,
      attribMods: mods.length > 0 ? mods : [markerMod()],
    }),
  ]
}

/**
 * Here additionalMods join the marker instead of replacing it, so other powers can still check for
 * this one.
 */
export function buildMarkerChain(mechanic: ChainSource): PowerRecord[] {
  const read = parameterReader(mechanic, MARKER_PARAMETERS)
  return [
    chainPower(mechanic, '', {
      type: 'kAuto',
      activatePeriod: 100,
      ignoreStrength: 'True',
      showInManage: 'kFalse',
      maxBoosts: 0,
      attribMods: [markerMod(read.text('table'), read.number('markerDuration')), ...read.mods('additionalMods')],
    }),
  ]
}
