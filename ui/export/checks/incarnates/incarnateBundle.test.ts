/*
 * Tests the export of incarnate powers from two sides. Each preset, applied to a new power, must
 * give no errors and a full set of files. After that, one plain power is bent in a single respect
 * per case, and the exact list of remarks is compared. The last test skips the exporter and hands
 * the bundle check a file of its own.
 */
import { expect, test } from 'vitest'
import { compileCheckIncarnatePower } from '#ui/records/incarnates/incarnateChecks.ts'
import { applyIncarnateTemplate } from '#ui/records/incarnates/incarnateDraft.ts'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { INCARNATE_POWER_PRESETS } from '#ui/records/incarnates/incarnatePowerPresets.ts'
import { buildDeployabilityReport } from '../../report/buildDeployabilityReport.ts'
import { validateExportStructure } from '../validateExportStructure.ts'
import { validateIncarnateBundle } from './incarnateBundle.ts'

test.each(INCARNATE_POWER_PRESETS.map(preset => [preset.label, preset] as const))(
  '%s becomes a power that can be exported as it is',
  (_, preset) => {
    const power = applyIncarnateTemplate(newIncarnatePower(), preset)
    // Joins the checks on the record with those on its exported files, as either may object.
    // Warnings are let through, only errors fail the test.
    const found = [...compileCheckIncarnatePower(power), ...validateExportStructure('IncarnatePower', power).issues]
    expect(found.filter(({ severity }) => severity === 'error')).toEqual([])
    const { generatedFiles, missingCompanionFiles } = buildDeployabilityReport('IncarnatePower', power)
    expect(missingCompanionFiles).toEqual([])
    expect(generatedFiles.map(({ status }) => status)).toEqual(['generated', 'generated', 'generated'])
  },
)

/**
 * A power whose one flaw is that it has no effects. Whatever a case reports besides NO_MODS
 * therefore comes from the fields that it changes.
 */
const ION = { ...newIncarnatePower(), powerPath: 'Incarnate.Judgement.Ion', displayName: 'Ion', slotKey: 'Judgement' }
const NO_MODS = 'warning: Generated Incarnate power has no AttribMod blocks.'

test.each<[what: string, fields: object, issues: string[]]>([
  ['without effects', {}, [NO_MODS]],
  [
    'at a path without a name',
    { powerPath: 'Incarnate.Judgement' },
    ['error: Incarnate power path "Incarnate.Judgement" does not match Incarnate.<Slot>.<Name> pattern.', NO_MODS],
  ],
  [
    'in another slot than its path',
    { powerPath: 'Incarnate.Alpha.Ion' },
    ['warning: Power path slot "Alpha" does not match selected slot "Judgement".', NO_MODS],
  ],
  [
    "in a slot of the server's own",
    { powerPath: 'Incarnate.Omega.Ion', slotKey: 'Omega' },
    [
      NO_MODS,
      'warning: Incarnate.categories lists the six standard slots only. Add "PowerSets Incarnate.Omega" to your server\'s file by hand.',
    ],
  ],
])('a power %s', (_, fields, issues) => {
  const found = validateExportStructure('IncarnatePower', { ...ION, ...fields }, { includeReferenceCompare: false })
  // The bundle check adds an info to each result that gets as far as a Power block, so infos are
  // dropped. The order of the rest counts: path, then body, then category.
  const said = found.issues.filter(({ severity }) => severity !== 'info')
  expect(said.map(({ severity, message }) => `${severity}: ${message}`)).toEqual(issues)
})

test('effects that the writer has lost are missed', () => {
  const files = [{ filename: 'Incarnate_Alpha.powers', content: 'Power Incarnate.Alpha.Ion\n{\n}' }]
  // The record has an effect but the text above has none. The bare block also earns warnings for
  // its absent fields and category, hence the filter for errors.
  const power = { attribMods: [{ blockType: 'AttribMod' as const }] }
  expect(validateIncarnateBundle(power, files).filter(({ severity }) => severity === 'error')).toMatchObject([
    { message: 'Editor has AttribMod entries, but exported file did not include them.' },
  ])
})
