import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'

/** Fills a meter with each event of a kind. The rest of the expression says what one event is worth. */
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
