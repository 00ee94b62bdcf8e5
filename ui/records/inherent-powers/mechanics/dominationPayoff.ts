/*
 * Builds the default effects of the full meter's click as a flat list of records, each made from
 * the usual one with a few fields replaced.
 */
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'

/**
 * Each of these six appears twice in the list, with -30 on kCur and 3 on kRes.
 */
const MEZ_ATTRIBS: readonly string[] = ['kStun', 'kHeld', 'kSleep', 'kImmobilize', 'kConfused', 'kTerrorized']

/**
 * Serves as both duration and delay, so the delayed effects set in just as the lasting ones end.
 */
const SECONDS = 90

/** The effects of the click on a full meter, unless the user has chosen others: 23, as in the game's own power. */
export function buildDominationPayoffMods(continuingFX: string): MechanicAttribMod[] {
  const mod = (aspect: string, attrib: string, scale: number, fields: Partial<MechanicAttribMod>) =>
    createAttribModRecord({ aspect, attrib, scale, ...fields })
  const lasting = { duration: SECONDS }
  // Without an explicit stackType, a record has 'kReplace'.
  const stacking = { duration: SECONDS, stackType: 'kStack' }
  const atOnce = { stackType: 'kStack' }
  const atTheEnd = { delay: SECONDS, stackType: 'kStack' }
  return [
    mod('kCur', 'kStealth', 1, { ...lasting, continuingFX: continuingFX || null }),
    mod('kCur', 'kStealth', -100, atTheEnd),
    mod('kCur', 'kEndurance', 1, atOnce),
    mod('kRes', 'kKnockback', 100, lasting),
    mod('kRes', 'kKnockup', 100, lasting),
    mod('kCur', 'kKnockback', -5, lasting),
    mod('kCur', 'kKnockup', -5, lasting),
    mod('kRes', 'kRepel', 100, lasting),
    mod('kCur', 'kRepel', -5, lasting),
    ...MEZ_ATTRIBS.map(attrib => mod('kCur', attrib, -30, stacking)),
    ...MEZ_ATTRIBS.map(attrib => mod('kRes', attrib, 3, stacking)),
    mod('kAbs', 'kRage', 100, lasting),
    mod('kAbs', 'kRage', -1000, atTheEnd),
  ]
}
