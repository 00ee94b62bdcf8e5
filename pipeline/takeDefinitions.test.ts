/*
 * Runs takeDefinitions against a made-up server in a temporary folder, then checks the files it
 * writes and the message it returns. openServer adds definitions to both data trees of that server
 * and offers two ways of taking: as somebody else's server, or as the user's own. Both write to
 * one folder, which taken() reads back as a map from path to text. Where a test needs deployed
 * content, mergeOnly puts it there with a real merge.
 */
import { cpSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join, sep } from 'node:path'
import { expect, test } from 'vitest'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import { writeClassDef } from '#ui/defs/archetypes/classFile.ts'
import { GENERATED_HEADER } from '#ui/defs/text/defText.ts'
import { CLASS_DEF_ATTRIBUTE_TABLES } from '#ui/records/archetypes/stockClass.ts'
import { mergeOnly } from './masterPipeline.ts'
import { takeDefinitions } from './takeDefinitions.ts'
import { createTestServer } from './testServer.ts'

const BIN = 'i2401-bin-server-develop/bin'
const DEFS = `${BIN}/localdata/data/Defs`
const HIDDEN = `${BIN}/serverdata/defs`
const EFFECTS = `${BIN}/serverdata/menu/powers/animfx`

const tables = Object.fromEntries(CLASS_DEF_ATTRIBUTE_TABLES.map(table => [table, {}]))
/**
 * Gives the class an entry, empty if need be, for each listed table. The bare sample lacks
 * AttribMaxMaxTable, which makes PC_Broken.def unusable below.
 */
const wholeClass = { ...SAMPLE_STOCK_CLASS, attribTables: { ...tables, ...SAMPLE_STOCK_CLASS.attribTables } }
/** As the game has it, without our header. */
const classText = (entry: typeof SAMPLE_STOCK_CLASS) => writeClassDef(entry).slice(GENERATED_HEADER.length)

const power = (path: string, range: number) => `Power ${path}\r\n{\r\n\tRange ${range}\r\n\tRadius ${range}\r\n}\r\n`

function openServer() {
  const server = createTestServer()
  // These are four different powers, since Hover is in both trees; the fifth in the counts below
  // is already on the made-up server. The trees spell one file name differently, Pool_Flight and
  // pool_flight, which Windows takes for the same.
  server.change({
    [`${DEFS}/Powers/Pool_Flight.powers`]: power('Pool.Flight.Hover', 20) + power('Pool.Flight.Fly', 7),
    [`${DEFS}/Powers/MyServer.powers`]: power('Pool.Leap.Hop', 3),
    [`${HIDDEN}/powers/pool_flight.powers`]: power('Pool.Flight.Hover', 10),
    [`${HIDDEN}/powers/Epic_Ice.POWERS`]: power('Epic.Ice.Chill', 5),
    [`${HIDDEN}/classes/v_pc_tinkerer.def`]: classText(wholeClass),
    [`${HIDDEN}/classes/PC_Broken.def`]: classText(SAMPLE_STOCK_CLASS),
    [`${HIDDEN}/classes/Rikti.def`]: classText(wholeClass),
    [`${EFFECTS}/Fire_Bolt.pfx`]: 'HitBits A\n',
  })
  const into = join(server.folder, 'taken')
  return {
    ...server,
    into,
    take: (folder = server.ouroRoot) => takeDefinitions({ folder, into }),
    // Even an empty clientRoot marks the server as the user's own, because takeFrom tests for
    // undefined. This way runs within inWorkspace, where an unfinished deploy is taken back first.
    takeFromOwn: () => takeDefinitions({ folder: server.ouroRoot, clientRoot: '', into }),
    /** Everything that was taken. */
    taken: () =>
      Object.fromEntries(
        readdirSync(into, { recursive: true, encoding: 'utf8' })
          .filter(path => statSync(join(into, path)).isFile())
          .map(path => [path.replaceAll(sep, '/'), readFileSync(join(into, path), 'utf8')]),
      ),
  }
}

test('the definitions of a server are taken as the page asks for them', async () => {
  const { take, taken } = openServer()
  // Rikti.def is a whole class too, but without the PC_ or V_PC_ of a player class it is neither
  // counted nor reported. A class that can't be used is named without making the whole taking
  // fail.
  const found =
    'Found: 5 powers, 1 class, 1 enhancement set, 1 recipe, 1 salvage item, and 1 effect file. ' +
    "PC_Broken.def can't be used: its class has no AttribMaxMaxTable table."
  expect(await take()).toEqual({ ok: true, status: 'TAKEN', message: found })

  const files = taken()
  // toSorted compares character codes, so capitals come first and Invention stands before
  // boostsets. toMatchObject also wants arrays of equal length, so a surplus file fails here;
  // Fire_Bolt.pfx is counted but not copied.
  expect(Object.keys(files).toSorted()).toMatchObject([
    'data/Defs/Invention/Enhancements.recipe',
    'data/Defs/Invention/Salvage.salvage',
    ...['', 'I11', 'I13', 'I14', 'I24'].map(name => `data/Defs/Invention/Sets${name}.recipe`),
    'data/Defs/boostsets/boostsets.def',
    'data/Defs/powers/Epic_Ice.powers',
    'data/Defs/powers/Incarnate.powersets',
    'data/Defs/powers/Inherent.powersets',
    'data/Defs/powers/Inspirations.powersets',
    'data/Defs/powers/MyServer.powers',
    'data/Defs/powers/Pool_Flight.powers',
    'data/Defs/powers/Temporary_Powers.powersets',
    'data/Defs/powers/Temporary_Powers_Temporary_Powers.powers',
    ...['about', 'animations', 'classes', 'powerPaths', 'starterExamples'].map(name => `taken/${name}.json`),
  ])
  expect(files['data/Defs/Invention/SetsI11.recipe']).toBe('')
  // Hover has Range 20 in localdata and 10 in serverdata, and localdata wins.
  expect(files['data/Defs/powers/Pool_Flight.powers']).toContain('Range 20')
  expect(files['data/Defs/powers/Temporary_Powers_Temporary_Powers.powers']).toContain('Café')
  expect(JSON.parse(files['taken/classes.json'] ?? '')).toMatchObject([{ id: 'V_PC_Tinkerer' }])
  // The name is that of the file as written, so Epic_Ice.POWERS has become Epic_Ice.powers.
  expect(JSON.parse(files['taken/powerPaths.json'] ?? '')).toContainEqual({
    path: 'Epic.Ice.Chill',
    file: 'Epic_Ice.powers',
  })
})

test('files with one brace too many are taken as well, and named', async () => {
  const { take, taken, change, look } = openServer()
  const names = ['boostsets/boostsets.def', 'Invention/Enhancements.recipe', 'Invention/Salvage.salvage']
  const damaged = names.map(name => [`${DEFS}/${name}`, `${look()[`${DEFS}/${name}`]}}\n`] as const)
  change(Object.fromEntries(damaged))
  const { ok, message } = await take()
  expect(ok).toBe(true)
  expect(message).toContain('1 enhancement set, 1 recipe, 1 salvage item')
  // The lookarounds cut the bare file names out of the message, so the order of its sentences is
  // checked too.
  expect(message.match(/(?<=The braces in )\S+(?= do not match)/g)).toEqual(names.map(name => name.split('/')[1]))
  expect(names.map(name => taken()[`data/Defs/${name}`])).toEqual(damaged.map(([, text]) => text))
})

test('nothing that Tessmark has deployed is taken, whatever somebody has made of it since', async () => {
  const { take, taken, exportFiles, change, look, ouroRoot, creationsRoot } = openServer()
  // about.json holds the time of the taking, so it would differ between two takings of the same
  // content.
  const withoutTime = () => ({ ...taken(), 'taken/about.json': '' })
  await take()
  const before = withoutTime()

  const section = 'data/defs/powers'
  exportFiles({
    [`exports/Mine/${section}/Pool_Flight.powers`]: power('Pool.Flight.Mine', 1),
    [`exports/Mine/${section}/Pool_Leap.powers`]: power('Pool.Leap.Hop', 33),
    [`exports/Mine/${section}/Mine_Ranged.powersets`]: `${GENERATED_HEADER}PowerSet Mine_Ranged.Mine\n{\n\tName "Mine"\n}\n`,
    'exports/Mine/data/defs/classes/PC_Mine.def': writeClassDef(wholeClass),
    'exports/Mine/data/pfx/Mine.pfx': 'HitBits B\n',
    'Studio/export/tessmark-export-contract.json': JSON.stringify({
      generator: 'tessmark-server-content-studio',
      kind: 'server-content-profile-export',
      files: ['Hover', 'Fly'].map(name => ({
        section,
        filename: `${name}.override.powers`,
        mergeTarget: `${section}/Pool_Flight.powers`,
      })),
    }),
    [`Studio/export/${section}/Hover.override.powers`]: power('Pool.Flight.Hover', 300),
    [`Studio/export/${section}/Fly.override.powers`]: power('Pool.Flight.Fly', 700),
  })
  // Hop is exported in Pool_Leap.powers but lands in MyServer.powers, where the server already has
  // it; "replace" lets its Range go from 3 to 33.
  expect(await mergeOnly({ ouroRoot, creationsRoot, changed: 'replace' })).toMatchObject({ ok: true })
  const file = `${DEFS}/Powers/Pool_Flight.powers`
  const deployed = look()[file] ?? ''
  // Both overrides must come before the added power. The word boundary keeps "Range 1" from
  // matching a longer number such as 10.
  expect(deployed).toMatch(/Range 300[^]*Range 700[^]*Range 1\b/)
  expect(look()[`${DEFS}/Powers/MyServer.powers`]).toContain('Range 33')
  change({
    // An override and a power that somebody has tuned, and a file that was copied there by hand.
    [file]: deployed.replace('Range 300', 'Range 301').replace(/Range 1\b/, 'Range 2'),
    [`${DEFS}/Powers/Copied.powers`]: GENERATED_HEADER + power('Pool.Flight.Copied', 1),
  })
  await take()
  // The server's own values have to come back, Range 20 for Hover, 7 for Fly and 3 for Hop, though
  // deployed text was edited in between. Copied.powers was not deployed but carries the generated
  // header, and stays out as well.
  expect(withoutTime()).toEqual(before)
})

test("a deploy that was cut short is taken back first on the user's own server, and they read so later", async () => {
  const { takeFromOwn, taken, exportFiles, ouroRoot, creationsRoot } = openServer()
  exportFiles({ 'exports/Mine/data/defs/powers/Pool_Flight.powers': power('Pool.Flight.Mine', 1) })
  const { binnerResult } = await mergeOnly({ ouroRoot, creationsRoot })
  const journal = join(binnerResult.deploy.backupDir, 'deploy.json')
  // Puts the journal back into the state of a deploy in progress, as if it had stopped before it
  // was marked as done.
  writeFileSync(journal, readFileSync(journal, 'utf8').replace('"deployed"', '"writing"'))
  await takeFromOwn()
  expect(JSON.parse(taken()['taken/about.json'] ?? '')).toMatchObject({
    folder: ouroRoot,
    sentences: expect.arrayContaining(['The last deploy was cut short, and is taken back.']),
  })
})

test('any folder with definitions will do, and a wrong one replaces nothing', async () => {
  const { take, taken, folder, ouroRoot, into } = openServer()
  const copy = join(folder, 'games', 'i24')
  // No server surrounds this copy, so the named folder itself is searched. It holds the serverdata
  // tree alone, whose Hover and Chill make two powers.
  cpSync(join(ouroRoot, HIDDEN), join(copy, 'Defs'), { recursive: true })
  for (const named of [copy, join(copy, 'Defs'), join(folder, 'games')]) {
    expect(await take(named), named).toMatchObject({ ok: true, message: expect.stringMatching(/^Found: 2 powers,/) })
  }
  const before = taken()
  // The check for powers comes before anything is written, so the earlier taking stays. Client
  // lies inside the server but, unlike Defs below, does not lead to it.
  expect(await take(join(ouroRoot, 'Client'))).toMatchObject({
    ok: false,
    message: expect.stringMatching(/Client has no powers of the game\./),
  })
  expect(taken()).toEqual(before)
  expect(readdirSync(join(into, '..'))).not.toContain('taken.new')

  // A part of a server still belongs to it.
  expect(await take(join(ouroRoot, DEFS))).toMatchObject({ message: expect.stringMatching(/^Found: 5 powers,/) })
})
