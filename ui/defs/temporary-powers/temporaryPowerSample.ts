/*
 * Pairs a filled-in temporary power with the names of the three files that its export consists of.
 */
import { newTemporaryPower, type TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import type { Sample } from '../sample.ts'

/**
 * Some texts hold characters that quoting has to deal with: double quotes, a line break and a
 * backslash, which is doubled only in this source.
 */
export const TEMPORARY_POWER_SAMPLE: Sample<TemporaryPower> = {
  record: {
    ...newTemporaryPower('EMP Glove'),
    displayName: 'EMP "Glove"',
    displayHelp: 'Stuns\nmachines.',
    icon: 'Temp_EMP.tga',
    entsAffected: 'kFoe, kRobot',
    activateRequires: 'isPVPMap? !',
    usageTime: 30,
    lifeTime: 900,
    strengthsDisallowed: 'kDamage',
    visualFX: 'menu\\Powers\\EMP.pfx',
  },
  files: [
    { filename: 'Temporary_Powers_Temporary_Powers.powers' },
    { filename: 'Temporary_Powers.powersets' },
    { filename: 'Temporary_Powers.categories' },
  ],
}
