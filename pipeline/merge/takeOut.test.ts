/*
 * Deploys changing exports to a test server and checks what becomes of content that is no longer
 * exported. A test writes files into an export folder, deploys them, deletes or moves some and
 * deploys again. The answer passed as `gone` decides whether the deploy stops with a question,
 * keeps such content or takes it out. Each deploy builds on the records that earlier ones left on
 * the server, so the order of the steps within a test matters. The outcome is read from the
 * server's files as well as from the report.
 */
import { readdirSync, renameSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { mergeOnly } from '../masterPipeline.ts'
import { rollBack } from '../rollBack.ts'
import { createTestServer } from '../testServer.ts'
import { openWorkspace } from '../workspace.ts'
import { planWithoutDeployed } from './planWithoutDeployed.ts'

const DEFS = 'data/defs/powers'
/**
 * Capitals differ from those in DEFS, so an exported path has to find its file on the server
 * whatever its case.
 */
const ON_SERVER = 'i2401-bin-server-develop/bin/localdata/data/Defs/Powers'
const SET = 'Temporary_Powers.Temporary_Powers'

/** A temporary power as it is exported, with the list that it shares with the game's. */
const exportPower = (name: string) => ({
  [`exports/${name}/${DEFS}/Temporary_Powers_Temporary_Powers.powers`]: `Power ${SET}.${name}\n{\n}\n`,
  [`exports/${name}/${DEFS}/Temporary_Powers.powersets`]: `PowerSet ${SET}\n{\n\tName "Mine"\n\n\tPowers ${SET}.${name}\n\tAvailable 0\n}\n`,
})

/** What Server Content exports: a block that replaces the game's. */
const exportOverride = (file: string, text: string) => ({
  'Mine/export/tessmark-export-contract.json': JSON.stringify({
    generator: 'tessmark-server-content-studio',
    kind: 'server-content-profile-export',
    files: [{ section: DEFS, filename: file.replace('.', '.override.'), mergeTarget: `${DEFS}/${file}` }],
  }),
  [`Mine/export/${DEFS}/${file.replace('.', '.override.')}`]: text,
})

/**
 * `powers()` gives two lists, the defined powers first and the powerset's entries second. Content
 * that is wholly in or out shows up the same in both. A file that isn't there counts as an empty
 * list.
 */
function openServer() {
  const server = createTestServer()
  // Another `creationsRoot` deploys from a second export folder to the same server.
  const deploy = (gone: 'ask' | 'take-out' | 'keep', creationsRoot = server.creationsRoot) =>
    mergeOnly({ ouroRoot: server.ouroRoot, creationsRoot, gone })
  /** The powers that the server has, by the file that defines them and by their list. */
  const powers = () =>
    ['Temporary_Powers_Temporary_Powers.powers', 'Temporary_Powers.powersets'].map(file =>
      Array.from(
        server.look()[`${ON_SERVER}/${file}`]?.matchAll(/Powers?\s+\w+\.\w+\.(\w+)/g) ?? [],
        ([, name]) => name,
      ),
    )
  return {
    ...server,
    deploy,
    powers,
    // Works on the default folder only, so exports in a renamed folder stay. Without `force`, a
    // name that isn't there throws, which exposes a wrong step in a test.
    unexport: (name: string) => rmSync(join(server.creationsRoot, 'exports', name), { recursive: true }),
  }
}

test('what is no longer exported goes when the user says so, and comes back with a rollback', async () => {
  const { deploy, powers, unexport, exportFiles, look, ouroRoot, change } = openServer()
  exportFiles({ ...exportPower('Glove'), ...exportPower('Wand') })
  await deploy('ask')
  // Files that aren't ours may lie beside the records.
  const records = 'i2401-bin-server-develop/_tessmark/records'
  change({ [`${records}/desktop.ini`]: '', [`${records}/folder/any`]: '' })
  // Taken after the stray files were added, so that they don't count as a difference below.
  const before = look()
  unexport('Glove')

  // An empty `folder` stands for the folder that is being deployed. Content from another one comes
  // with that folder's path.
  const question = { ok: false, gone: [{ folder: '', names: [`${SET}.Glove`] }] }
  expect(await deploy('ask')).toMatchObject(question)
  // A deploy that stops to ask must not have written anything yet, so the whole server is
  // compared.
  expect(look()).toEqual(before)
  expect(await deploy('keep')).toMatchObject({
    ok: true,
    message: expect.stringContaining(`kept on the server: ${SET}.Glove`),
  })
  expect(powers()[0]).toEqual(['Jet_Pack', 'Glove', 'Wand'])

  // Keeping holds for one deploy only: the Glove is still on the server and still not exported, so
  // the question returns.
  expect(await deploy('ask')).toMatchObject(question)
  const report = await deploy('take-out')
  expect(powers()).toEqual([
    ['Jet_Pack', 'Wand'],
    ['Jet_Pack', 'Wand'],
  ])
  expect(await deploy('ask')).toMatchObject({ ok: true })

  // Undoes just the deploy that took the Glove out, by the backup named in its report.
  await rollBack({ ouroRoot, backupDir: report.binnerResult.deploy.backupDir })
  expect(powers()).toEqual([
    ['Jet_Pack', 'Glove', 'Wand'],
    ['Jet_Pack', 'Glove', 'Wand'],
  ])
  // The Glove is back as deployed content and not as the server's own, or else nobody would be
  // asked about it.
  expect(await deploy('ask')).toMatchObject(question)
})

test('an empty folder takes out everything, but only when the user says so', async () => {
  const { deploy, powers, unexport, exportFiles, look } = openServer()
  const before = look()
  exportFiles(exportPower('Glove'))
  await deploy('ask')
  unexport('Glove')
  // With nothing exported and nothing to take out, there is no work to do, so `keep` fails here
  // although it succeeds in the test above, where the Wand is still exported.
  expect(await deploy('keep')).toMatchObject({
    ok: false,
    status: expect.stringContaining('Nothing has been exported'),
  })
  expect(await deploy('ask')).toMatchObject({ ok: false, gone: [{ folder: '', names: [`${SET}.Glove`] }] })
  expect(powers()[0]).toContain('Glove')
  expect(await deploy('take-out')).toMatchObject({ ok: true })
  // Leaves out paths with `Server` or `Client` in capitals, or a word that starts with `binned`.
  // The lower-case `server` in the name of the server's folder doesn't match, so the definition
  // files are still compared.
  const texts = (files: Record<string, string>) =>
    Object.entries(files).filter(([path]) => !/\bbinned|Server|Client/.test(path))
  expect(texts(look())).toEqual(texts(before))
})

test('folders that are deployed in turn keep the content of each other, also what both have', async () => {
  const { deploy, powers, unexport, exportFiles, folder, creationsRoot, ouroRoot } = openServer()
  exportFiles({ ...exportPower('Glove'), ...exportPower('Both') })
  const first = join(folder, 'First')
  // The next export creates the default folder again, so now there are two: First with Glove and
  // Both, the default one with Wand and Both.
  renameSync(creationsRoot, first)
  exportFiles({ ...exportPower('Wand'), ...exportPower('Both') })
  await deploy('ask', first)
  // The Glove isn't in this folder, but it came from First, which still exists. So it isn't
  // missing and nobody is asked.
  expect(await deploy('ask')).toMatchObject({ ok: true })
  unexport('Both')
  unexport('Wand')
  exportFiles(exportPower('Staff'))
  // Both has been deleted here as well, but First was deployed with it too. Only the Wand has no
  // folder left.
  expect(await deploy('ask')).toMatchObject({ gone: [{ folder: '', names: [`${SET}.Wand`] }] })
  await deploy('take-out')
  expect(powers()[0]).toEqual(['Jet_Pack', 'Glove', 'Both', 'Staff'])

  // Content from a deleted folder is asked about too, with the folder's name.
  exportFiles(exportPower('Both'))
  await deploy('ask')
  // Now nothing exports Glove or Both. Both was deployed from the default folder again, so it is
  // listed there and not a second time under First.
  rmSync(first, { recursive: true })
  unexport('Both')
  const question = {
    gone: [
      { folder: '', names: [`${SET}.Both`] },
      { folder: first, names: [`${SET}.Glove`] },
    ],
  }
  expect(await deploy('ask')).toMatchObject(question)
  expect(await deploy('keep')).toMatchObject({ ok: true })
  expect(await deploy('ask')).toMatchObject(question)
  await deploy('take-out')
  expect(powers()[0]).toEqual(['Jet_Pack', 'Staff'])
  // The record of the deleted folder is removed too, so the same text by somebody else isn't taken for ours.
  expect(readdirSync(join(ouroRoot, 'i2401-bin-server-develop/_tessmark/records'))).toHaveLength(2)
})

test("the game's own power comes back, also after the folder of its override was moved", async () => {
  const { deploy, exportFiles, folder, creationsRoot, look } = openServer()
  const file = `${ON_SERVER}/Temporary_Powers_Temporary_Powers.powers`
  const stock = look()[file]
  // The range tells the overrides apart, so that a check can't pass on the text of an earlier
  // round.
  const override = (range: number) =>
    exportOverride('Temporary_Powers_Temporary_Powers.powers', `Power ${SET}.Jet_Pack\n{\n\tRange ${range}\n}\n`)
  exportFiles({ ...exportPower('Glove'), ...override(1) })
  await deploy('ask')
  expect(look()[file]).toContain('Range 1')

  const moved = join(folder, 'Moved')
  renameSync(creationsRoot, moved)
  rmSync(join(moved, 'Mine'), { recursive: true })
  // The override was deployed from the old path, which no longer exists, so the question names
  // that folder. The addition to the name tells that the power won't vanish but turn back into the
  // game's.
  const question = { gone: [{ folder: creationsRoot, names: [`${SET}.Jet_Pack (back to the server's own)`] }] }
  expect(await deploy('ask', moved)).toMatchObject(question)
  expect(await deploy('keep', moved)).toMatchObject({ ok: true })
  await deploy('take-out', moved)
  // The file also has the Glove, which is still exported, so it contains the stock text without
  // being equal to it.
  expect(look()[file]).toContain(stock)

  // Two rounds, since the game's text has to outlast being replaced, restored and replaced again.
  for (const range of [2, 3]) {
    exportFiles(override(range))
    // `exportFiles` writes to the default folder only, so the override is made there and moved
    // over. Deleting the default folder afterwards leaves Moved as the only source.
    renameSync(join(creationsRoot, 'Mine'), join(moved, 'Mine'))
    rmSync(creationsRoot, { recursive: true })
    expect(await deploy('ask', moved)).toMatchObject({ ok: true })
    expect(look()[file]).toContain(`Range ${range}`)
    rmSync(join(moved, 'Mine'), { recursive: true })
    await deploy('take-out', moved)
    expect(look()[file]).toContain(stock)
  }
})

test("an override that somebody has tuned on the server is not taken for the game's own", async () => {
  const { deploy, exportFiles, change, creationsRoot, look, ouroRoot } = openServer()
  const file = `${ON_SERVER}/Temporary_Powers_Temporary_Powers.powers`
  const stock = look()
  // Plays somebody who edits the server's file by hand. If there is no `Range 1` in it, nothing
  // changes.
  const tune = () => change({ [file]: (look()[file] ?? '').replace('Range 1', 'Range 9') })
  const override = `Power ${SET}.Jet_Pack\n{\n\tRange 1\n\tRadius 3\n}\n`
  exportFiles({ ...exportPower('Glove'), ...exportOverride('Temporary_Powers_Temporary_Powers.powers', override) })
  await deploy('ask')
  tune()
  // The text with Range 9 is neither the game's nor exactly the deployed one. It has to pass as a
  // changed version of the override, which is then written again with Range 1.
  expect(await deploy('ask')).toMatchObject({ ok: true })
  expect(look()[file]).toContain('Range 1')

  // Without everything that was deployed, however it was changed since, the file is the game's.
  tune()
  const own = await planWithoutDeployed(openWorkspace(ouroRoot))
  // Two files have deployed content: the powers and the powerset. Each must equal its stock text
  // to the byte, and latin1 turns every byte into one character, so none is lost in the
  // comparison.
  expect(own.size).toBe(2)
  for (const [place, content] of own)
    expect(Buffer.from(content ?? []).toString('latin1')).toBe(stock[`i2401-bin-server-develop/bin/${place}`])

  rmSync(join(creationsRoot, 'Mine'), { recursive: true })
  // The server still has Range 9 from the second tuning. Taking that out would lose somebody's
  // work, so the deploy leaves it and says so instead of asking.
  const told = [{ sentence: expect.stringContaining('somebody has changed it'), names: [`${SET}.Jet_Pack`] }]
  expect(await deploy('ask')).toMatchObject({ ok: true, told })
  // With Range 1 the text is again just what was deployed, so now it can be taken out.
  change({ [file]: (look()[file] ?? '').replace('Range 9', 'Range 1') })
  await deploy('take-out')
  expect(look()[file]).toContain(stock[file])
})

test("an override of a shared powerset keeps the powers of others, and the game's set comes back after it", async () => {
  const { deploy, exportFiles, creationsRoot, look, change, unexport } = openServer()
  const file = `${ON_SERVER}/Temporary_Powers.powersets`
  const entry = (name: string) => `\r\n\tPowers ${SET}.${name}\r\n\tAvailable 4\r\n`
  // Puts a further entry before the closing brace of the game's set, as a later build of the game
  // might.
  const newBuild = (look()[file] ?? '').replace('\r\n}', `\r\n${entry('New_Pack')}}`)
  // Gives entries such as `Jet_Pack 4`, in the order of the file. The pattern reads a single
  // digit, which is enough for the levels used here.
  const levels = () =>
    Array.from(look()[file]?.matchAll(/\.(\w+)\s+Available (\d)/g) ?? [], ([, name, level]) => `${name} ${level}`)
  // The Guard is exported to the end, so the last deploy isn't one of an empty folder.
  exportFiles({ ...exportPower('Glove'), 'a/data/defs/npcs/Guard.nd': 'NPC "Guard"\n{\n}\n' })
  await deploy('ask')

  const set = `PowerSet ${SET}\n{\n\tName "Override"\n\n\tPowers ${SET}.Jet_Pack\n\tAvailable 9\n}\n`
  exportFiles(exportOverride('Temporary_Powers.powersets', set))
  // The override goes onto the first build, then onto a new one, then onto its own result. The new
  // build's file has neither the override nor the Glove, so both must be put in again.
  for (const isNewBuild of [false, true, false]) {
    if (isNewBuild) change({ [file]: newBuild })
    expect(await deploy('ask')).toMatchObject({ ok: true, told: [] })
    expect(look()[file]).toContain('"Override"')
    expect(levels()).toEqual(expect.arrayContaining(['Jet_Pack 9', 'Glove 0']))
  }
  rmSync(join(creationsRoot, 'Mine'), { recursive: true })
  expect(await deploy('ask')).toMatchObject({ gone: [{ names: [expect.stringContaining('Jet_Pack')] }] })
  await deploy('take-out')
  expect(look()[file]).not.toContain('"Override"')
  // Jet_Pack is back from 9 to 4, and New_Pack is there although the first build lacked it. So
  // what returns is the set of the newest build, with the Glove's entry kept.
  expect(levels()).toEqual(['Jet_Pack 4', 'New_Pack 4', 'Glove 0'])
  unexport('Glove')
  await deploy('take-out')
  // With the Glove gone too, not even white space may differ from the new build.
  expect(look()[file]).toBe(newBuild)
})

test('a deploy that changes nothing is recorded all the same', async () => {
  const { deploy, powers, exportFiles, folder, creationsRoot } = openServer()
  const first = join(folder, 'First')
  exportFiles(exportPower('Glove'))
  await deploy('ask')
  renameSync(creationsRoot, first)
  exportFiles(exportPower('Glove'))
  // The server has this very text already from First, so no definition changes. Only the record
  // can tell that this folder has deployed it as well.
  await deploy('ask')
  rmSync(first, { recursive: true })
  rmSync(join(creationsRoot, 'exports'), { recursive: true })
  exportFiles(exportPower('Wand'))
  // First is deleted, yet the Glove is listed under the present folder. That needs the record of
  // the second deploy.
  expect(await deploy('ask')).toMatchObject({ gone: [{ folder: '', names: [`${SET}.Glove`] }] })
  await deploy('take-out')
  expect(powers()[0]).toEqual(['Jet_Pack', 'Wand'])
})

test('the report lists the exported files that still refer to removed content', async () => {
  const { deploy, unexport, exportFiles } = openServer()
  const spark = (line: string) => `Power Owl.Ember.Spark\n{\n\t${line}\n}\n`
  const [powers, other] = [`a/${DEFS}/Owl_Ember.powers`, `a/${DEFS}/Owl_Ash.powers`]
  // Ember names Heat in a reward. Ash names the class in other capitals, and Heat only in a
  // comment. Dust names Heat_2, which merely starts like the removed power, so it must not be
  // listed.
  exportFiles({
    ...exportPower('Heat'),
    'exports/Mage/data/defs/classes/PC_Mage.def': 'Class\n{\n\tName\t"Class_Mage"\n}\n',
    [powers]: spark(`Reward "${SET}.Heat"`),
    [other]: spark('Requires  arch target> Class_MAGE eq').replace('Ember', 'Ash') + `// ${SET}.Heat`,
    [`a/${DEFS}/Owl_Dust.powers`]: spark(`Reward "${SET}.Heat_2"`).replace('Ember', 'Dust'),
    'exports/Coin/data/defs/Coin_TrackedSalvage_FRAGMENT.def': 'TrackedSalvage\n{\n\tSalvageName S_Coin\n}\n',
  })
  await deploy('ask')
  for (const name of ['Heat', 'Mage', 'Coin']) unexport(name)
  // A token has become salvage, and is still there.
  exportFiles({ 'a/data/defs/invention/Coin_FRAGMENT.salvage': 'Salvage\n{\n\tName S_Coin\n}\n' })
  // The default lets `told` be read from any result, also from one that doesn't have it.
  const { told } = { told: undefined, ...(await deploy('take-out')) }
  expect(told).toContainEqual({ sentence: expect.stringContaining('Export them again'), names: [other, powers] })
  // Told once, with the deploy that removed the content, and not again with later ones.
  expect(await deploy('ask')).toMatchObject({ ok: true, told: [] })
})

test('a text that another exported file still has is not told as gone', async () => {
  const { deploy, unexport, exportFiles } = openServer()
  // The class and the power set share one message, which both files define.
  const name = '[en-us]\nP_Owl_Ranged_Name "Owl Ranged"\n'
  exportFiles({
    'exports/Mage/texts/english/classes/Class_Mage.ms': name,
    'a/texts/english/powers/Player_Owl_Ranged.ms': name,
    [`a/${DEFS}/Player_Owl_Ranged.categories`]: 'PowerCategory Owl_Ranged\n{\n\tDisplayName "P_Owl_Ranged_Name"\n}\n',
  })
  await deploy('ask')
  unexport('Mage')
  // The category still shows this message, but the second file goes on defining it, so there is
  // nothing to report.
  expect(await deploy('take-out')).toMatchObject({ ok: true, told: [] })
})
