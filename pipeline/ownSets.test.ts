/*
 * Leads an enhancement set that a server's owner has written by hand through a full circle: its
 * definitions are taken, the set is imported, exported unchanged, changed, and at last deleted.
 * The texts at the top serve both as files of the test server and as input of the import, so both
 * sides start from the same set. The steps depend on their order, since a deploy builds on the
 * files and the export folder that the steps before it have left. The server's files are compared
 * as text with a snapshot from the start.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { buildEnhancementSetValidation } from '#ui/defs/enhancements/checks/validateEnhancementSet.ts'
import { deriveEnhancementAnalyses } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { buildEnhancementExportFiles } from '#ui/defs/enhancements/enhancementFiles.ts'
import { exportWithContract } from '#ui/export/write/exportWithContract.ts'
import { forgetExportDirectory } from '#ui/export/write/folderPicker.ts'
import { answerQuestions, pickTestFolder } from '#ui/export/write/testFolder.ts'
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import { toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { discoverProcSupport } from '#ui/reference/enhancements/procDiscovery.ts'
import { loadReferenceEnhancements } from '#ui/reference/enhancements/referenceSets.ts'
import { loadStockSets } from '#ui/reference/enhancements/stockSets.ts'
import { EXAMPLE_SUITES } from '#ui/reference/examples/exampleSuites.ts'
import { readTogether } from '#ui/reference/examples/readTogether.ts'
import { openProject } from './changingProject.ts'
import { mergeOnly } from './masterPipeline.ts'
import { fileNameOf } from './places.ts'
import { takeDefinitions } from './takeDefinitions.ts'
import { createTestServer } from './testServer.ts'

const LOCAL = 'i2401-bin-server-develop/bin/localdata'
const DEFS = `${LOCAL}/data/Defs`

/**
 * The comments, the uneven layout, the include and the second set have to survive a deploy. The
 * file is compared as text, so writing Gale anew instead of changing the one value would fail the
 * test.
 */
const SETS = `// My server's sets
BoostSet Gale { // the first
	DisplayName "P9200001"
	GroupName P9200002
	MinLevel 10
	MaxLevel 30 // as in the old days
	Season "winter 1"
	include "Defs/BoostSets/melee_aoe_powers.powerinc"
	BoostLists { Boosts "Boosts.Crafted_Gale_A.Crafted_Gale_A" }
	BoostLists { Boosts Boosts.Crafted_Gale_B.Crafted_Gale_B }
	Bonuses { MinBoosts 2 }
}

BoostSet
{
	Name Frost
	MaxLevel 30
}
`
const POWERS = `Power Boosts.Crafted_Gale_A.Crafted_Gale_A
{
	DisplayName "P9200003"
	DisplayShortHelp "P9200004"
	SlotRequires "Gale_Owner owned?"
	AttribMod
	{
		Attrib kLethal
		Table Melee_Ones
		Chance 0.2
		Weather "wind from the west"
	}
}

Power Boosts.Crafted_Gale_B.Crafted_Gale_B
{
	DisplayName "P9200005"
	DisplayShortHelp "P9200004"
}
`
const TEXTS = `[en-us]
P9200001 "Gale"
P9200002 "Weather"
P9200003 "Gale: Gust"
P9200004 "Blows."
P9200005 "Gale: Breeze"
`
/**
 * Changes the heading and three of the five texts: `Gale: Gust` becomes `Sturm: Gust`, while
 * `Weather` and `Blows.` stay the same in both languages.
 */
const GERMAN = TEXTS.replace('en-us', 'de-de').replaceAll('Gale', 'Sturm')
const RECIPES = `DetailRecipe Make_Gale_A
{
	EnhancementReward Boosts.Crafted_Gale_A.Crafted_Gale_A
	Level 10
	SalvageComponent 1 S_Cog
}
`

/** The server's own files, as its owner has named them. */
const FILES = {
  [`${DEFS}/boostsets/boostsets.def`]: SETS,
  [`${DEFS}/Powers/MyBoosts.powers`]: POWERS,
  [`${DEFS}/Invention/Sets.recipe`]: RECIPES,
  [`${LOCAL}/texts/English/MyBoosts.ms`]: TEXTS,
  [`${LOCAL}/texts/German/MyBoosts.ms`]: GERMAN,
}

beforeEach(async () => {
  forgetExportDirectory()
  await openProject()
})

/**
 * Hands the texts over under their bare file names, as `boostsets.def` for the first, so the
 * reader has to tell the kinds of files apart without their folders. The test fails at once if
 * nothing is read.
 */
async function importSet(files: Readonly<Record<string, string>>) {
  const chosen = Object.entries(files).map(([path, text]) => ({ name: fileNameOf(path), text }))
  const entry = readTogether(EXAMPLE_SUITES.enhancement, chosen, 'Gale', 'importDialog') ?? expect.fail('nothing read')
  return EXAMPLE_SUITES.enhancement.createImportEntity(entry.parsed, entry.source.defs, entry)
}

/** Changes, stores and exports a set, as its editor does. */
async function exportSet(id: string, change: Partial<BoostSetDraft> = {}) {
  // `index` is taken out because it serves to discover the proc support; the rest of what was
  // loaded goes on into `stock`, which is used for deriving, validating and the recipes alike.
  const { index, ...names } = await loadStockSets()
  const stock = { ...names, procDiscovery: await discoverProcSupport(index) }
  const { boostSet, enhancements } = readEnhancementSet((await storageManager.get('EnhancementSet', id)) ?? {})
  // The change lies over the stored set, so with `{ MaxLevel: 35 }` each other field keeps its
  // stored value.
  const content = normalizeStringFields({ ...boostSet, ...change }, enhancements, new Set())
  const set = deriveEnhancementAnalyses(content, stock)
  // Comes before storing, so that a set with errors fails here and not later as a puzzling deploy.
  expect(buildEnhancementSetValidation(set, stock, new Map())).toMatchObject({
    errors: [],
    isReadyForExport: true,
  })
  // What is stored is made from `content`, before the analyses are derived, while the files below
  // are built from `set`, which has been through that step.
  const record = await storageManager.update('EnhancementSet', id, toStoredSet(content, ''))
  const { files } = buildEnhancementExportFiles(set, stock.recipeIndex)
  expect(await exportWithContract('Enhancement', record, files)).toMatchObject({ success: true })
}

test("an enhancement set of the server's own can be changed and restored", async () => {
  answerQuestions(() => true)
  const server = createTestServer()
  server.change(FILES)
  const into = join(server.folder, 'taken')
  expect(await takeDefinitions({ folder: server.ouroRoot, into })).toMatchObject({ ok: true })
  // Answers requests for reference data from the folder that was just filled: the part
  // `/src/reference-data` is cut off, and the rest is looked up below `taken`. A file that isn't
  // there rejects the request, as readFileSync throws within the async function.
  vi.stubGlobal(
    'fetch',
    async (address: string) =>
      new Response(readFileSync(join(into, address.replace('/src/reference-data', '')), 'utf8')),
  )
  // Whoever copies the set from the browser finds its enhancements in whatever file the owner has them.
  const [gale] = (await loadStockSets()).index
  const found = gale && (await loadReferenceEnhancements(gale.boostSet))
  expect(found?.map(({ FullName }) => FullName)).toEqual(gale?.boostSet.BoostLists.flatMap(({ Boosts }) => Boosts))

  const before = server.look()
  pickTestFolder(server.creationsRoot)
  // With `ask`, a deploy that would alter the owner's set ends with `ok: false` and names the set
  // in `changed`. The steps below then repeat it with the answer given.
  const deploy = (changed: 'ask' | 'replace' = 'ask', gone: 'ask' | 'take-out' = 'ask') =>
    mergeOnly({ ...server, changed, gone })

  const { id } = await importSet(FILES)
  // Exported without a change first: the deploy has nothing to ask about and leaves the server's
  // files as they were, so importing and exporting lose nothing.
  await exportSet(id)
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  expect(server.look()).toEqual(before)

  await exportSet(id, { MaxLevel: 35 })
  expect(await deploy()).toMatchObject({ ok: false, changed: [expect.stringContaining("Gale (the server's own")] })
  expect(await deploy('replace')).toMatchObject({ ok: true, told: [] })
  // Just the number may differ, with the remark behind it still in place. The `//` in the pattern
  // picks Gale's line, since Frost has a `MaxLevel 30` too.
  const changed = SETS.replace('MaxLevel 30 //', 'MaxLevel 35 //')
  expect(server.look()).toEqual({ ...before, [`${DEFS}/boostsets/boostsets.def`]: changed })

  await storageManager.remove('EnhancementSet', id)
  // The next export removes the files of the deleted set.
  const npc = await storageManager.create('NPC', newNpc('Other'))
  await exportWithContract('NPC', npc, [
    { filename: 'Other.nd', content: 'NPC Other\n{\n}\n', section: 'data/defs/npcs' },
  ])
  expect(await deploy('ask', 'take-out')).toMatchObject({ ok: true })
  // The NPC that set off the export was deployed as well, so its file and folder are left out. The
  // rest must equal the first snapshot, with Gale back at level 30.
  const { [`${DEFS}/npcs/Other.nd`]: _other, [`${DEFS}/npcs`]: _folder, ...after } = server.look()
  expect(after).toEqual(before)
})
