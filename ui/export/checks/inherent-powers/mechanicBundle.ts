/*
 * Lists the files that an inherent mechanic is exported to, and compares their text with the
 * mechanic. Both entry points first turn the loose record into a mechanic. The powers' paths are
 * then looked up in the files: stack counters in the Temporary_Powers file, all others in the
 * Inherent file and its powerset list. Last, the message keys that the power file uses are looked
 * up in the string file.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { createInherentMechanic, isStackCounter } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { toDefSafeName } from '../defNames.ts'
import { collectCaptures, collectMessageStoreKeys } from '../defProbes.ts'
import type { ExpectedCompanionFile } from '../expectedCompanionFile.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'
import { validateInherentMechanic } from './validateInherentMechanic.ts'

const POWERS = 'Inherent_Inherent.powers'
const POWERSETS = 'Inherent.powersets'
const STRINGS = 'Player_Inherent.ms'
const COUNTERS = 'Temporary_Powers_Temporary_Powers.powers'

/**
 * The brace may follow on the next line. The name ends at the first space, and a brace must come
 * next, so "Power Inherent.Inherent.Spark Status" is not taken for a definition.
 */
const POWER_BLOCKS = /^\s*Power\s+([^\s{]+)\s*\{/gim
/**
 * Takes entries with one path to the line. A path with a space in it doesn't match and so counts
 * as not registered.
 */
const POWERSET_ENTRIES = /^\s*Powers\s+(\S+)\s*$/gim
/**
 * Captures only quoted values that begin with P_. Display text written out in full isn't a key and
 * needs no entry in the string file.
 */
const OWN_KEYS =
  /^\s*(?:DisplayName|DisplayHelp|DisplayShortName|DisplayShortHelp|DisplayTargetHelp|DisplayTargetShortHelp)\s+"(P_\w+)"/gim

/**
 * A record that yields no mechanic is treated as a blank one, so callers needn't handle its
 * absence.
 */
const mechanicOf = (record: object) => mechanicFromRecord(record) ?? createInherentMechanic()

/** The files that belong to a mechanic. What it adds to the attacks of a stock powerset is merged by hand. */
export function listMechanicFiles(record: object): ExpectedCompanionFile[] {
  const { name, powers } = mechanicOf(record)
  const required = [POWERS, POWERSETS, 'Player_Inherent.categories', STRINGS]
  const ofCounters = [COUNTERS, 'Temporary_Powers.powersets', 'Player_Temporary_Powers.ms']
  // One stack counter is enough to add three required files and the optional injection file, which
  // makes eight in all instead of four.
  const hasCounters = powers.some(isStackCounter)
  return [
    ...[...required, ...(hasCounters ? ofCounters : [])].map(filename => ({ filename, required: true, notes: '' })),
    ...(hasCounters
      ? [
          {
            filename: `${toDefSafeName(name, 'Mechanic')}.injection.json`,
            required: false,
            notes: 'Manual structural-merge spec for canonical powersets.',
          },
        ]
      : []),
  ]
}

/** Checks the mechanic itself, and that its files contain everything that its chain needs. */
export function validateMechanicBundle(record: object, files: readonly ExportFile[]): ValidationIssue[] {
  const mechanic = mechanicOf(record)
  // Gives undefined for a file that doesn't exist, but an empty string for one without content.
  // Only the first is reported as a missing fragment.
  const contentOf = (name: string) => files.find(({ filename }) => filename === name)?.content
  const powers = contentOf(POWERS)
  const strings = contentOf(STRINGS)
  const missing = (what: string) => makeIssue('error', 'Mechanic Structure', `Missing ${what} fragment.`)
  // A missing power file is reported by itself and again for each chain power that it should
  // define, because checkPaths then searches an empty text. Without a string file the key check is
  // left out, as it would report every key.
  return [
    ...validateInherentMechanic(mechanic),
    ...(powers === undefined ? [missing(POWERS)] : []),
    ...checkPaths(mechanic.powers.map(({ path }) => path).filter(Boolean), {
      powers,
      powersets: contentOf(POWERSETS),
      counters: contentOf(COUNTERS),
    }),
    ...(strings === undefined ? [missing(`${STRINGS} string`)] : checkKeys(powers, strings)),
  ]
}

type Contents = Readonly<Record<'powers' | 'powersets' | 'counters', string | undefined>>

/** Whether every power of the chain is defined where its path says, and registered there. */
function checkPaths(paths: readonly string[], { powers = '', powersets = '', counters = '' }: Contents) {
  // Definitions are compared without regard to letter case, while registrations and counters below
  // must match exactly.
  const defined = new Set(collectCaptures(powers, POWER_BLOCKS).map(path => path.toLowerCase()))
  const registered = new Set(collectCaptures(powersets, POWERSET_ENTRIES))
  const counted = new Set(collectCaptures(counters, POWER_BLOCKS))
  const error = (group: string, message: string) => makeIssue('error', group, message)
  return paths.flatMap(path => {
    // A counter is done after this one lookup. It has no place in the Inherent files, so the
    // checks below would report it wrongly.
    if (isStackCounter({ path }))
      return counted.has(path)
        ? []
        : [error('Mechanic Structure', `Stack counter ${path} is not defined in the Temporary_Powers fragment.`)]
    return [
      ...(defined.has(path.toLowerCase())
        ? []
        : [error('Mechanic Structure', `Chain power ${path} is not defined in ${POWERS}.`)]),
      ...(registered.has(path) ? [] : [error('Mechanic Linkage', `${POWERSETS} fragment does not register ${path}.`)]),
    ]
  })
}

function checkKeys(powers = '', strings: string): ValidationIssue[] {
  const known = collectMessageStoreKeys(strings)
  // The set gives one warning per key, however many fields use it.
  return [...new Set(collectCaptures(powers, OWN_KEYS))]
    .filter(key => !known.has(key))
    .map(key =>
      makeIssue('warning', 'String Table Linkage', `${STRINGS} is missing referenced key ${key}.`, {
        fileName: STRINGS,
      }),
    )
}
