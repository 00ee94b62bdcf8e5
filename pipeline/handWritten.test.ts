/*
 * Takes definitions that a server's owner wrote by hand through a whole cycle: import as records,
 * export, deploy, change twice, delete. The cycle runs once with usual file names and once with
 * the owner's names and Windows line endings. Each step builds on the last, so their order
 * matters: records come from the same texts that were put on the server, and each deploy compares
 * with what the one before left there. The snapshot taken before the first deploy is the measure
 * throughout, since both the changed texts and the final restored state are derived from it.
 */
import { beforeEach, expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { withSection } from '#ui/export/useRecordExport.ts'
import { exportWithContract } from '#ui/export/write/exportWithContract.ts'
import { forgetExportDirectory } from '#ui/export/write/folderPicker.ts'
import { answerQuestions, pickTestFolder } from '#ui/export/write/testFolder.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { asTyped } from '#ui/records/displayTexts.ts'
import { fieldsOf, listOf } from '#ui/records/looseValue.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { compareWithSource } from '#ui/reference/examples/compareWithSource.ts'
import { EXAMPLE_SUITES } from '#ui/reference/examples/exampleSuites.ts'
import { readTogether } from '#ui/reference/examples/readTogether.ts'
import { openProject } from './changingProject.ts'
import { mergeOnly } from './masterPipeline.ts'
import { fileNameOf } from './places.ts'
import { createTestServer } from './testServer.ts'

const LOCAL = 'i2401-bin-server-develop/bin/localdata'
const DEFS = `${LOCAL}/data/Defs`

/**
 * The trailing comment, the unquoted name and the `Odd` line have to survive a deploy, because the
 * expected text differs only in the changed values.
 */
const POWERS = `// My server's powers
Power Storm.Fists.Jab
{
	DisplayName "P9100001"
	DisplayHelp "P_Storm_Fists_Jab_Help"
	Range 7 // feet
	Odd "a b"
}

Power Storm.Fists.Hook
{
	DisplayName "P9100003"
	Range 9
}
`
/**
 * A power's level stands here and not in its own block. One power is listed with quotes and one
 * without, so both spellings have to be found.
 */
const SETS = `PowerSet Storm.Fists
{
	DisplayName "P9100004"
	MyLine 1

	Powers Storm.Fists.Jab
	Available 0

	Powers "Storm.Fists.Hook" // with the right
	Available 3
}
`
const CATEGORIES = `PowerCategory Storm
{
	DisplayName "P9100005"
	PowerSets Storm.Fists
}
`
/**
 * The lines mix quoted and bare keys, with and without a comma, and `p9100004` differs in case
 * from the key in `SETS`.
 */
const TEXTS = `[en-us]
"P9100001", "Jab"
P_Storm_Fists_Jab_Help "Hits hard."
P9100003, "Hook" // with the right
p9100004 "Fists"
P9100005 "Storm Powers"
"P_Other" "Other"
`
/**
 * `Jo` is never imported, so its block has to stay as it is while `Reese` beside it changes.
 */
const NPCS = `// Who stands in the square
NPCDef Reese
{
	DisplayName "Reese"
	Level 20
	Words "two words"
}
NPC "Jo" {
	Level 3
}
`
const CLASS = `Class
{
	Name "Class_Mage"
	DisplayName "P9100006"
	MyLine A
	AttribBase
	{
		HitPoints 0100
		Endurance 100
	}
}
`
const RECIPES = `DetailRecipe Gale
{
	Level 10
	SalvageComponent 1 S_Cog
}
`

/** The server's own files with their usual names, and with names that its owner gave them. */
const FILES = [
  [`${DEFS}/Powers/Storm_Fists.powers`, `${DEFS}/Powers/MyServer.powers`, POWERS],
  [`${DEFS}/Powers/Storm.powersets`, `${DEFS}/Powers/MyServer.powersets`, SETS],
  [`${DEFS}/Powers/Player_Storm.categories`, `${DEFS}/Powers/MyServer.categories`, CATEGORIES],
  [`${LOCAL}/texts/english/powers/Player_Storm.ms`, `${LOCAL}/texts/English/MyTexts.ms`, TEXTS],
  [`${DEFS}/npcs/Reese.nd`, `${DEFS}/npcs/town/MyNpcs.nd`, NPCS],
  [`${DEFS}/classes/PC_Mage.def`, `${DEFS}/classes/PC_Mages.def`, CLASS],
  [`${DEFS}/Invention/Sets.recipe`, `${DEFS}/Invention/Mine.recipe`, RECIPES],
] as const

/** What is imported, and from which files. */
const IMPORTS = {
  powerset: ['Storm.Fists', /\.(powers|powersets|categories|ms)$/],
  npc: ['Reese', /\.nd$/],
  archetype: ['Class_Mage', /\.(def|ms)$/],
  recipe: ['Gale', /\.recipe$/],
} as const
type Imported = keyof typeof IMPORTS

beforeEach(async () => {
  forgetExportDirectory()
  await openProject()
})

async function importFrom(files: Readonly<Record<string, string>>, key: Imported) {
  const suite = EXAMPLE_SUITES[key]
  const [name, accepted] = IMPORTS[key]
  // The pattern limits what an import gets to see: a power set is read from four of the seven
  // files, a recipe from one.
  const chosen = Object.entries(files)
    .filter(([path]) => accepted.test(path))
    .map(([path, text]) => ({ name: fileNameOf(path), text }))
  const entry = readTogether(suite, chosen, name, 'importDialog') ?? expect.fail('nothing read')
  const read = suite.importOf(entry.parsed, entry.source.defs)
  const { madeUp } = compareWithSource(suite.kind, read, entry.source)
  return suite.createImportEntity(entry.parsed, entry.source.defs, { ...entry, madeUp })
}

async function exportRecord(key: Imported, id: string, change: object = {}) {
  const { kind } = EXAMPLE_SUITES[key]
  const { storedAs, contract } = CONTENT_KINDS[kind]
  const record = await storageManager.update(storedAs, id, change)
  const files = inspectExport(kind, record).files.map(withSection)
  expect(await exportWithContract(contract, record, files), key).toMatchObject({ success: true, method: 'directory' })
}

test.each([
  ['usual', 0, '\n'],
  ["the owner's", 1, '\r\n'],
] as const)(
  "the server's own definitions in files with %s names can be changed and restored",
  async (_, column, lineEnd) => {
    answerQuestions(() => true)
    const server = createTestServer()
    // The same row gives both runs their content. Only the path and the line endings differ.
    const own = Object.fromEntries(FILES.map(row => [row[column], row[2].replaceAll('\n', lineEnd)]))
    // Index 5 is the row of the class file, here and in the expected question below, so a row put
    // ahead of it would break both.
    const list = `include defs/classes/${fileNameOf(FILES[5][column])}\r\n`
    server.change({ ...own, [`${DEFS}/classes.def`]: list })
    const before = server.look()
    pickTestFolder(server.creationsRoot)
    const deploy = (changed: 'ask' | 'replace' = 'ask', gone: 'ask' | 'take-out' = 'ask') =>
      mergeOnly({ ...server, changed, gone })
    // An empty `told` matches only an empty list, so this also demands that the deploy has nothing
    // to report.
    const quiet = { ok: true, told: [] }

    const ids: Partial<Record<Imported, string>> = {}
    const keys = Object.keys(IMPORTS) as Imported[]
    for (const key of keys) ids[key] = (await importFrom(own, key)).id
    const exportAll = async (changes: Partial<Record<Imported, object>>) => {
      for (const key of keys) await exportRecord(key, ids[key] ?? '', changes[key])
    }
    // Without changes each record is exported as it was imported, which must neither raise a
    // question nor alter a single text on the server.
    await exportAll({})
    expect(await deploy()).toMatchObject(quiet)
    expect(server.look()).toEqual(before)

    const fists = fieldsOf(await storageManager.get('Powerset', ids.powerset ?? ''))
    // One number goes into every changed value. With 8, Jab gets range 8 and the help `Hits 8.`,
    // while Hook is unlocked at level 8.
    const change = (range: number) => ({
      powerset: {
        powers: listOf(fists.powers as object[])
          .map(fieldsOf)
          .map(power =>
            power.name === 'Jab'
              ? { ...power, range, displayHelp: `Hits ${range}.`, ...asTyped('displayHelp', `Hits ${range}.`) }
              : { ...power, unlockLevel: range },
          ),
      },
      npc: { level: range },
      archetype: { statOverrides: { attribBase: { HitPoints: range }, attribMaxTable: {} } },
      recipe: { Level: String(range) },
    })
    // Starts from `before` each time, so 9 isn't built on 8. A plain text replaces only its first
    // match in a file: `Available 0` and Jo's `Level 3` stay. `HitPoints 0100` becomes `HitPoints
    // 8.0000`, and only a text that begins with `Class` gets the extra first line.
    const changed = (range: number) =>
      Object.fromEntries(
        Object.entries(before).map(([path, text]) => [
          path,
          text
            .replace('Range 7', `Range ${range}`)
            .replace('Hits hard.', `Hits ${range}.`)
            .replace('Available 3', `Available ${range}`)
            .replace('Level 20', `Level ${range}`)
            .replace('HitPoints 0100', `HitPoints ${range}.0000`)
            .replace('Level 10', `Level ${range}`)
            .replace(/^(?=Class\r?\n)/, `// Generated by Tessmark${lineEnd}`),
        ]),
      )
    await exportAll(change(8))
    // The list must match in length and order. The class goes by its file name, the help by its
    // whole line, and Hook only by its level, as nothing else of it was changed. Names from merged
    // files go on with the file they are in, hence the partial match.
    expect(await deploy()).toMatchObject({
      ok: false,
      changed: [
        'Gale',
        'P_Storm_Fists_Jab_Help "Hits hard."',
        fileNameOf(FILES[5][column]),
        'Reese',
        'Storm.Fists.Jab',
        'the level of Storm.Fists.Hook',
      ].map(name => expect.stringContaining(`${name} (the server's own`)),
    })
    expect(await deploy('replace')).toMatchObject(quiet)
    expect(server.look()).toEqual(changed(8))

    await exportAll(change(9))
    // This passes without a question, since the server now holds what the last deploy wrote and no
    // longer a version of its own.
    expect(await deploy()).toMatchObject(quiet)
    expect(server.look()).toEqual(changed(9))

    for (const key of keys)
      await storageManager.remove(CONTENT_KINDS[EXAMPLE_SUITES[key].kind].storedAs, ids[key] ?? '')
    // The next export removes the files of all deleted records.
    const other = await storageManager.create('NPC', newNpc('Other'))
    await exportRecord('npc', other.id)
    // Only `ok` is checked here, because the report now names what was taken out.
    expect(await deploy('ask', 'take-out')).toMatchObject({ ok: true })
    // `Other` was deployed just to trigger the cleanup, so its file is set aside. Everything else
    // has to be back, down to comments, `0100` and line endings.
    const { [`${DEFS}/npcs/Other.nd`]: _other, ...after } = server.look()
    expect(after).toEqual(before)
  },
)
