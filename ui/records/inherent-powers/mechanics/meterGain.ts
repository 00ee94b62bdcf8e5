import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'

/**
 * Makes an effect that fills a meter with each event of a kind. `worth` is the rest of the expression: how much one
 * event adds.
 */
export const meterGain = (attrib: string, event: string, worth: string): MechanicAttribMod =>
  createAttribModRecord({
    aspect: 'kAbs',
    attrib,
    scale: 0,
    type: 'kExpression',
    stackType: 'kStack',
    allowStrength: 'kTrue',
    requires: `${event} target.EventCount> 0 >`,
    magnitudeExpr: `${event} target.EventCount> ${worth}`,
  })
