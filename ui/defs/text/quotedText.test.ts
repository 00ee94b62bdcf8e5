/*
 * Runs one awkward text through each imported reader and checks that the quoted help and the field
 * after it both arrive in the record.
 */
import { expect, test } from 'vitest'
import { readClassFile } from '../archetypes/readClassFile.ts'
import { parseRecipeDefs } from '../crafting/readRecipe.ts'
import { parseSalvageDefs } from '../crafting/readSalvage.ts'
import { parseBoostSets } from '../enhancements/readBoostSets.ts'
import { parseEnhancementPower } from '../enhancements/readEnhancementPower.ts'
import { parseIncarnatePowerDef } from '../incarnates/readIncarnatePower.ts'
import { parseInherentPowerDef } from '../inherent-powers/readInherentPower.ts'
import { parseInspirationDef } from '../inspirations/readInspiration.ts'
import { parseNpcDef } from '../npcs/readNpc.ts'
import { parsePowersFile } from '../powersets/readPower.ts'
import { parsePowersetDef } from '../powersets/readPowerset.ts'
import { parseTemporaryPowerDef } from '../temporary-powers/readTemporaryPower.ts'

/**
 * One closing and two opening braces: a reader that counted them would end the block early or
 * never, and `//` would cut the text short.
 */
const HELP = 'see http://a.b } or {{ not'

test.each<[header: string, read: (text: string) => unknown]>([
  ['Power A.B.C', text => parsePowersFile(text)[0]],
  ['Power A.B.C', parseTemporaryPowerDef],
  ['Power A.B.C', parseInspirationDef],
  ['Power A.B.C', parseIncarnatePowerDef],
  ['Power A.B.C', parseEnhancementPower],
  ['PowerSet A.B', parsePowersetDef],
  ['NPC "A"', parseNpcDef],
  ['Salvage', text => parseSalvageDefs(text)[0]],
  ['DetailRecipe A', text => parseRecipeDefs(text)[0]],
  ['BoostSet A', text => parseBoostSets(text)[0]],
  ['Class', text => readClassFile('', text)],
  ['Power A.B.C', parseInherentPowerDef],
])('neither braces nor slashes in quotes end anything: %s', (header, read) => {
  // The comments hold traps as well: a brace before the header, another after the opening one, and
  // a quote that never closes.
  const text = `// { of old\n${header} { // } near\n\tDescription "${HELP}" // "more\n\tDisplayHelp "${HELP}"\n\tDisplayName "Last" }\n`
  // As JSON, records of different shapes can share one check. `HELP` has no character that JSON
  // escapes.
  const record = JSON.stringify(read(text))
  expect(record).toContain(HELP)
  expect(record).toContain('Last')
})
