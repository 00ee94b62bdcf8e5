/*
 * Runs whole deploys against a temporary server and checks what becomes of definitions that the
 * server had before any export. Each test lays out the server's files, exports into a creations
 * folder, deploys with or without answers, and compares the answer of the deploy and a snapshot of
 * the server with literal texts. The state lives on the server between deploys, in its files and
 * in the notes of earlier deploys, so the order of changing, exporting and deploying is what a
 * test is about. Numbers such as levels mark whose text it is: a different one for the server, the
 * export and a later build. Tests commonly end by taking all exports out, which shows what was
 * remembered as the server's own.
 */
import { rmSync } from 'node:fs'
import { basename, join } from 'node:path'
import { expect, test } from 'vitest'
import type { DeployAnswers } from '#bridge/launcherChannels.ts'
import { mergeOnly } from '../masterPipeline.ts'
import { createTestServer } from '../testServer.ts'
import { openWorkspace } from '../workspace.ts'
import { planWithoutDeployed } from './planWithoutDeployed.ts'

/**
 * Paths in a snapshot start here. `localdata` below it gets what a deploy writes, while the game's
 * files in `serverdata` are read but stay as they are.
 */
const BIN = 'i2401-bin-server-develop/bin'
const DEFS = `${BIN}/localdata/data/Defs`
/**
 * The white space counts, because the tests compare whole files as strings: one tab before each
 * field and a line end after the brace, so that blocks can be joined by `+`.
 */
const npc = (name: string, level: number) => `NPC ${name}\n{\n\tLevel ${level}\n\tClass Class_Boss\n}\n`
const heroClass = (name: string, points: number) => `Class\n{\n\tName "Class_${name}"\n\tHitPoints ${points}\n}\n`

/**
 * `before` is taken after the files are written and before anything is exported. A test that ends
 * in `toEqual(before)` therefore proves that nothing is left of a deploy, not even an additional
 * file.
 */
function openServer(files: Readonly<Record<string, string>>) {
  const server = createTestServer()
  server.change(files)
  const { ouroRoot, creationsRoot } = server
  return {
    ...server,
    before: server.look(),
    // The default holds for a call without an argument. An object replaces it as a whole, so
    // `deploy({})` gives no answer at all, and `deploy({ changed: 'replace' })` leaves `gone`
    // unanswered instead of asking.
    deploy: (answers: DeployAnswers = { changed: 'ask', gone: 'ask' }) =>
      mergeOnly({ ouroRoot, creationsRoot, ...answers }),
    // Deletes the exports with their folder, then writes a file without definitions, so that the
    // folder is there again and the next deploy finds an empty export rather than no folder.
    unexport: () => {
      rmSync(creationsRoot, { recursive: true })
      server.exportFiles({ 'notes.txt': '' })
    },
  }
}

test("the server's own NPC stays if the user or a script says so, and is asked about again once it changes", async () => {
  const file = `${DEFS}/npcs/town/MyNpcs.nd`
  const { deploy, look, change, exportFiles, unexport, before } = openServer({ [file]: npc('Jo', 1) + npc('Reese', 2) })
  const name = "Reese (the server's own, in MyNpcs.nd)"
  const question = { ok: false, changed: [name] }
  const stays = { ok: true, told: [{ sentence: expect.stringContaining('it stays'), names: [name] }] }
  exportFiles({ 'exports/Reese/data/defs/npcs/Reese.nd': npc('Reese', 3), 'a/data/defs/npcs/Ann.nd': npc('Ann', 4) })

  // Without an answer, as from a script, the deploy goes through: Reese stays at level 2, and Ann,
  // whom the server doesn't have, gets a file of her own.
  expect(await deploy({})).toMatchObject(stays)
  const withAnn = { ...before, [`${DEFS}/npcs/Ann.nd`]: npc('Ann', 4) }
  expect(look()).toEqual(withAnn)
  // The deploy before had no answer from a user, so nothing counts as settled and the question
  // still comes.
  expect(await deploy()).toMatchObject(question)
  expect(await deploy({ changed: 'keep' })).toMatchObject(stays)
  // The same call that asked two steps earlier no longer does, because 'keep' has been remembered
  // for this text of the server.
  expect(await deploy()).toMatchObject(stays)

  // Reese goes from level 2 to 5 on the server. The remembered answer was about level 2, so it
  // must not cover this text.
  const newer = { [file]: npc('Jo', 1) + npc('Reese', 5) }
  change(newer)
  expect(await deploy()).toMatchObject(question)
  expect(await deploy({ changed: 'replace' })).toMatchObject({ ok: true, told: [] })
  expect(look()[file]).toBe(npc('Jo', 1) + npc('Reese', 3))
  unexport()
  const gone = [{ folder: '', names: ['Ann', "Reese (back to the server's own)"] }]
  expect(await deploy()).toMatchObject({ ok: false, gone })
  await deploy({ gone: 'take-out' })
  // Ann's file is gone, and Reese is back at level 5, the text that was replaced last, not at the
  // level 2 of the first deploy.
  expect(look()).toEqual({ ...before, ...newer })
})

test('of what was imported from the server, only what the user has changed is theirs in new builds', async () => {
  const [first, file] = [`${DEFS}/npcs/Town.nd`, `${DEFS}/npcs/City.nd`]
  const town = (jo: number, reese: number) => npc('Jo', jo) + npc('Reese', reese)
  const { deploy, look, change, exportFiles, unexport } = openServer({ [first]: town(1, 1) })
  // Jo is always exported as level 1, just as the server has him at first. Only Reese's level is
  // the user's own change.
  const exportTown = (reese: number) => exportFiles({ 'a/data/defs/npcs/Town.nd': town(1, reese) })
  exportTown(9)
  await deploy({ changed: 'replace' })
  const following = (...names: readonly string[]) => ({
    ok: true,
    told: [{ sentence: expect.stringContaining('as the server once had it'), names }],
  })
  const jo = "Jo (the server's own, in City.nd)"
  for (const build of [town(2, 9), town(3, 9)]) {
    // The old file stays without definitions, so the deploy has to find both NPCs by name in
    // another file. Jo has a new level there, and Reese has the 9 that the user wanted.
    change({ [first]: '// moved', [file]: build })
    // The second round runs with the notes that the first has written. It must neither forget that
    // Jo follows the server nor start to ask about him.
    for (let count = 0; count < 2; count++) expect(await deploy()).toMatchObject(following(jo))
    expect(look()[file]).toBe(build)
  }
  // Now the build differs from the export in Reese too: 4 against the user's 9. That needs an
  // answer, while Jo's 4 against the exported 1 doesn't.
  change({ [file]: town(4, 4) })
  expect(await deploy()).toMatchObject({ ok: false, changed: ["Reese (the server's own, in City.nd)"] })
  await deploy({ changed: 'replace' })
  expect(look()[file]).toBe(town(4, 9))
  // Level 1 is what the server had when Reese was first replaced. Exporting it again means that
  // the user has no change left, so Reese follows the build and gets its level 4, not the exported
  // 1.
  exportTown(1)
  for (let count = 0; count < 2; count++)
    expect(await deploy()).toMatchObject(following(jo, "Reese (the server's own, in City.nd)"))
  expect(look()[file]).toBe(town(4, 4))
  unexport()
  await deploy({ gone: 'take-out' })
  // Taking out what merely follows the server changes nothing: both blocks are the build's own.
  expect(look()[file]).toBe(town(4, 4))
})

test('an imported enhancement set and a salvage of one name both follow new builds', async () => {
  // Both definitions are called Ember but are of different kinds. Notes that went by the bare name
  // would mix up their texts, and one of the two would then look changed by the user.
  const embers = (folder: string, level: number) => ({
    [`${folder}/boostsets/boostsets.def`]: `BoostSet\n{\n\tName Ember\n\tMinLevel ${level}\n}\n`,
    [`${folder}/TrackedSalvage.def`]: `TrackedSalvage\n{\n\tSalvageName Ember\n\tMaxCount ${level}\n}\n`,
  })
  const { deploy, change, exportFiles } = openServer(embers(DEFS, 1))
  exportFiles(embers('a/data/defs', 1))
  await deploy()
  // The export stays at level 1 while the server goes to 2 and 3. Since `deploy()` asks in case of
  // doubt, `ok: true` means that neither definition was taken for a change of the user.
  for (const build of [2, 3]) {
    change(embers(DEFS, build))
    expect(await deploy()).toMatchObject({ ok: true })
  }
})

const set = (size: number, jab: number, hook: number) =>
  `PowerSet Storm.Fists\n{\n\tSize ${size}\n\n\tPowers Storm.Fists.Jab\n\tAvailable ${jab}\n\n\tPowers Storm.Fists.Hook\n\tAvailable ${hook}\n}\n`

// The owner's edits are made on top of the deployed text, so a field that still has the deployed
// value 2 says nothing about what the owner wants. Only a field that differs from it is a newer
// wish.
test("what the owner has changed or deleted since a deploy is their own, and doesn't come back as it was before", async () => {
  const [sets, npcs] = [`${DEFS}/Powers/My.powersets`, `${DEFS}/npcs/My.nd`]
  const { deploy, look, change, exportFiles, unexport, before } = openServer({
    [sets]: set(1, 1, 1),
    [npcs]: npc('Jo', 1) + npc('Reese', 1) + npc('Ann', 1),
  })
  exportFiles({
    'a/data/defs/powers/Storm.powersets': set(2, 2, 2),
    'a/data/defs/npcs/Mine.nd': npc('Jo', 2) + npc('Reese', 2) + npc('Ann', 2),
  })
  await deploy({ changed: 'replace' })
  // The size is changed once. The levels are changed each time, at last back to a value that they had before.
  for (const [size, level] of [
    [3, 3],
    [2, 4],
    [2, 3],
  ] as const) {
    // Ann is left out here, which is how the owner deletes her. Hook stays at the deployed 2 in
    // each round, and so does the size after the first.
    change({ [sets]: set(size, level, 2), [npcs]: npc('Jo', 2) + npc('Reese', level) })
    expect(await deploy()).toMatchObject({ ok: false })
    await deploy({ changed: 'replace' })
    expect(look()).toMatchObject({ [sets]: set(2, 2, 2), [npcs]: npc('Jo', 2) + npc('Reese', 2) })
  }
  unexport()
  await deploy({ gone: 'take-out' })
  // Size 3 is from the first round, as the 2 in later rounds was the deploy's. Jab and Reese have
  // the 3 of the last round, not the 4 between. Hook and Jo were never edited and return to 1, and
  // Ann stays deleted.
  expect(look()).toEqual({ ...before, [sets]: set(3, 3, 1), [npcs]: npc('Jo', 1) + npc('Reese', 3) })
})

test("a set of the owner's has its powers in their order again, also if they have changed it since a deploy", async () => {
  const file = `${DEFS}/Powers/My.powersets`
  const { deploy, look, change, exportFiles, unexport } = openServer({ [file]: set(1, 1, 1) })
  const entry = (name: string, level: number) => `\n\tPowers Storm.Fists.${name}\n\tAvailable ${level}\n`
  // The export lists Hook before Jab, the reverse of the owner's order, so that restoring the
  // fields alone wouldn't be enough.
  const ours = `PowerSet Storm.Fists\n{\n\tSize 2\n${entry('Hook', 2)}${entry('Jab', 2)}}\n`
  exportFiles({ 'a/data/defs/powers/Storm.powersets': ours })
  await deploy({ changed: 'replace' })
  // The owner edits the deployed text, in the order of the export: Jab goes from 2 to 5, and Kick
  // is new.
  change({ [file]: ours.replace(entry('Jab', 2), entry('Jab', 5) + entry('Kick', 3)) })
  await deploy({ changed: 'replace' })
  unexport()
  await deploy({ gone: 'take-out' })
  // Size and Hook are back at 1, Jab keeps the owner's 5, and the order is Jab, Hook again. Kick
  // had no place in the earlier order and comes last.
  expect(look()[file]).toBe(set(1, 5, 1).replace('}', `${entry('Kick', 3)}}`))
})

test.each([
  ['the export changes before the next deploy', false],
  ['the export changes after it', true],
])(
  'what the owner writes after a no is their own, even if it says the same as the export: %s',
  async (_, isDeployedAgain) => {
    const file = `${DEFS}/npcs/MyNpcs.nd`
    const { deploy, look, change, exportFiles, unexport } = openServer({ [file]: npc('Reese', 1) })
    const exportReese = (level: number) => exportFiles({ 'a/data/defs/npcs/Reese.nd': npc('Reese', level) })
    exportReese(2)
    await deploy({ changed: 'keep' })
    // The server's text now equals the export, though no deploy has written it. Equal text alone
    // must not make it count as deployed.
    change({ [file]: npc('Reese', 2) })
    // In this variant, a deploy sees the equal texts and has nothing to tell. It must not note
    // Reese as its own on that occasion.
    if (isDeployedAgain) expect(await deploy()).toMatchObject({ ok: true, told: [] })

    exportReese(3)
    // If level 2 were taken for a deployed text, level 3 would replace it without a question, and
    // the owner's text would be lost when the export is taken out.
    expect(await deploy()).toMatchObject({ ok: false, changed: ["Reese (the server's own, in MyNpcs.nd)"] })
    await deploy({ changed: 'replace' })
    expect(look()[file]).toBe(npc('Reese', 3))
    unexport()
    await deploy({ gone: 'take-out' })
    expect(look()[file]).toBe(npc('Reese', 2))
  },
)

test("a new build in place of what the user kept is the server's own, even if it is more like the export", async () => {
  const file = `${DEFS}/npcs/My.nd`
  // Swaps the rank in `Class_Boss`. The kept text differs from the export in its rank, the later
  // build only in its level, so the build is as close to the export as the kept text was.
  const boss = (level: number, rank: string) => npc('Reese', level).replace('Boss', rank)
  const { deploy, look, change, exportFiles, unexport, ouroRoot } = openServer({ [file]: boss(1, 'Tuned') })
  exportFiles({ 'a/data/defs/npcs/Reese.nd': boss(1, 'Boss') })
  await deploy({ changed: 'keep' })
  change({ [file]: boss(5, 'Boss') })
  // The plan lists the files that would change if all deployed content were taken off. It is
  // empty, because after 'keep' nothing of the export is on the server.
  expect(await planWithoutDeployed(openWorkspace(ouroRoot))).toEqual(new Map())
  unexport()
  await deploy({ gone: 'take-out' })
  expect(look()[file]).toBe(boss(5, 'Boss'))
})

test("once a change is undone in the export, the owner's text is back with its white space", async () => {
  // The owner's files are indented by spaces and the export by tabs, so a comparison shows whose
  // characters a line has, even where the values are equal.
  const typed = (text: string) => text.replaceAll('\t', '    ')
  const [sets, npcs] = [`${DEFS}/Powers/My.powersets`, `${DEFS}/npcs/My.nd`]
  const { deploy, look, exportFiles, before } = openServer({
    [sets]: typed(set(1, 1, 1)),
    [npcs]: typed(npc('Reese', 1)),
  })
  // The first number sets Jab and Reese, the second the size and Hook. That way one part of the
  // set can be undone while the rest is still changed.
  const exportLevels = (jab: number, others: number) =>
    exportFiles({
      'a/data/defs/powers/Storm.powersets': set(others, jab, others),
      'a/data/defs/npcs/Reese.nd': npc('Reese', jab),
    })

  exportLevels(2, 2)
  await deploy({ changed: 'replace' })
  expect(look()[npcs]).toBe(npc('Reese', 2))
  exportLevels(1, 2)
  await deploy()
  // Jab and Reese are at the owner's values again, so their lines have the owner's spaces,
  // although the size and Hook of the same set are still at the exported 2.
  expect(look()).toMatchObject({
    [sets]: expect.stringContaining(typed('\tPowers Storm.Fists.Jab\n\tAvailable 1\n')),
    [npcs]: before[npcs],
  })
  exportLevels(1, 1)
  await deploy()
  expect(look()).toEqual(before)
})

const list = (...powers: string[]) =>
  `PowerSet Storm.Fists\n{\n\tName "Fists"\n${powers.map(name => `\n\tPowers Storm.Fists.${name}\n`).join('')}}\n`

// A row gives the server's files below `Defs`, the exported texts and the names in the question. A
// name counts once there, even if the server defines it twice.
test.each<
  [what: string, files: Readonly<Record<string, string>>, exported: readonly string[], asked: readonly string[]]
>([
  ['a name twice in a file', { 'npcs/My.nd': npc('Reese', 1) + npc('Reese', 2) }, [npc('Reese', 3)], ['Reese']],
  [
    'a name in two files',
    { 'npcs/A.nd': npc('Reese', 1), 'npcs/B.nd': npc('Ann', 1) + npc('Reese', 2) },
    [npc('Ann', 3), npc('Reese', 3)],
    ['Ann', 'Reese'],
  ],
  [
    'two kinds of line ends',
    { 'npcs/My.nd': `// Mine\r\n${npc('Reese', 1).trimEnd()}\r\n` },
    [npc('Reese', 3)],
    ['Reese'],
  ],
  [
    'a set with more powers than ours',
    { 'Powers/My.powersets': list('Jab', 'Hook') },
    [list('Hook').replace('"Fists"', '"Mine"')],
    ['Storm.Fists'],
  ],
])('what the owner has is asked about once, and comes back as it was: %s', async (_, files, exported, asked) => {
  const { deploy, look, exportFiles, unexport, before } = openServer(
    Object.fromEntries(Object.entries(files).map(([path, text]) => [`${DEFS}/${path}`, text])),
  )
  const nameOf = (text: string) => (text.startsWith('NPC') ? 'npcs/Mine.nd' : 'powers/Storm.powersets')
  // Each text gets a folder named by its index. Two NPCs would otherwise both be written to the
  // same `npcs/Mine.nd`, and the second would overwrite the first.
  exportFiles(Object.fromEntries(exported.map((text, index) => [`${index}/data/defs/${nameOf(text)}`, text])))
  expect(await deploy()).toMatchObject({ changed: asked.map(name => expect.stringContaining(`${name} (the server's`)) })
  expect(await deploy({ changed: 'replace' })).toMatchObject({ ok: true, told: [] })
  // Makes sure that the replacement took place. Without it, a deploy that does nothing would pass
  // the comparison at the end.
  expect(look()).not.toEqual(before)
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  unexport()
  await deploy({ gone: 'take-out' })
  // The restored files must be the same to the character: both definitions of Reese with their
  // levels 1 and 2, the mixed line ends, and the power Jab that the export lacks.
  expect(look()).toEqual(before)
})

test("what is dropped from an export, but is the server's own, stays there, and the deploy says so once", async () => {
  const salvage = 'Salvage // mine\n{\n\tName S_Ore\n}\n'
  const { deploy, look, exportFiles, creationsRoot, before } = openServer({
    [`${DEFS}/Powers/Storm.powersets`]: list('Jab', 'Hook'),
    [`${DEFS}/Invention/Mine.salvage`]: salvage,
  })
  exportFiles({
    'a/data/defs/powers/Storm.powersets': list('Jab', 'Hook'),
    'b/data/defs/invention/S_Ore_FRAGMENT.salvage': salvage,
  })
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  exportFiles({ 'a/data/defs/powers/Storm.powersets': list('Jab') })
  // Two ways to drop something are tried at once: the set stays exported and loses one power,
  // while the salvage goes with its whole folder.
  rmSync(join(creationsRoot, 'b'), { recursive: true })
  const told = [{ sentence: expect.stringContaining('the server had it before'), names: ['S_Ore', 'Storm.Fists.Hook'] }]
  expect(await deploy()).toMatchObject({ ok: true, told })
  // The notes of the deploy before no longer have the two names among what this folder exports, so
  // there is nothing to tell again.
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  expect(look()).toEqual(before)
})

test('a power that a new build has dropped from an imported set stays away once that is taken out', async () => {
  const file = `${DEFS}/Powers/Storm.powersets`
  const { deploy, look, change, exportFiles, unexport } = openServer({ [file]: list('Jab', 'Hook') })
  exportFiles({ 'a/data/defs/powers/Storm.powersets': list('Jab', 'Hook') })
  await deploy()
  // The server had Hook at the time of the deploy, so it is known as the server's own. That must
  // not bring it back after the build has dropped it: taking out leaves the newer state.
  change({ [file]: list('Jab') })
  unexport()
  await deploy({ gone: 'take-out' })
  expect(look()[file]).toBe(list('Jab'))
})

test("the server's own text is still known after somebody has moved the replaced one to another file", async () => {
  const [first, second] = [`${DEFS}/npcs/Mine.nd`, `${DEFS}/npcs/Town.nd`]
  const { deploy, look, change, exportFiles, unexport } = openServer({
    [first]: `${npc('Jo', 1)}\n${npc('Reese', 2)}`,
    [second]: npc('Ann', 1),
  })
  exportFiles({ 'a/data/defs/npcs/Reese.nd': npc('Reese', 3) })
  await deploy({ changed: 'replace' })
  const move = (reese: string) => ({ [first]: npc('Jo', 1), [second]: `${npc('Ann', 1)}\n${reese}` })
  // Reese's deployed block, level 3, is moved by hand to the file of Ann. The note about the
  // replaced level 2 was made for the first file and has to be found for the second.
  change(move(npc('Reese', 3)))
  exportFiles({ 'a/data/defs/npcs/Reese.nd': npc('Reese', 4) })
  // No question comes, since level 3 is recognised as a deployed text in its new file, too.
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  unexport()
  await deploy({ gone: 'take-out' })
  expect(look()).toMatchObject(move(npc('Reese', 2)))
})

// The rows cover a class found by name in a file called otherwise, a file of the right name with
// another class, and files with an include line or a table beside the class.
test.each([
  ['Mine.def', heroClass('Mage', 1) + heroClass('Thief', 2)],
  ['PC_Mage.def', heroClass('Thief', 2)],
  ['PC_Mage.def', `include defs/classes/Thief.def\n${heroClass('Mage', 1)}`],
  ['PC_Mage.def', `${heroClass('Mage', 1)}ModTable\n{\n}\n`],
])('a class whose file on the server has more is left out, and so is its include line: %s', async (file, classes) => {
  const { deploy, look, exportFiles, before } = openServer({ [`${DEFS}/classes/${file}`]: classes })
  // The export spells the class `MAGE` and the server `Mage`. They count as one class, or the
  // first row would get a second definition in `PC_Mage.def`.
  exportFiles({
    'exports/Mage/data/defs/classes/PC_Mage.def': heroClass('MAGE', 3),
    'exports/Mage/data/defs/classes/classes_FRAGMENT.def': 'include defs/classes/PC_Mage.def\n',
  })
  const told = [{ sentence: expect.stringContaining('left out'), names: [`Class_MAGE (in ${file})`] }]
  expect(await deploy()).toMatchObject({ ok: true, told })
  // An unchanged snapshot also shows that the exported include line was not added, which would
  // point to a class that isn't deployed.
  expect(look()).toEqual(before)
})

test('of two classes that would go into one file, the one stays that the server has there', async () => {
  const file = `${DEFS}/classes/PC_Mage.def`
  const { deploy, look, exportFiles } = openServer({ [file]: heroClass('Thief', 1) })
  // Thief goes where the server defines it, which is `PC_Mage.def` despite the name of the export.
  // Mage would go into that file by its name, so both want the same one.
  exportFiles({
    'a/data/defs/classes/PC_Thief.def': heroClass('Thief', 2),
    'b/data/defs/classes/PC_Mage.def': heroClass('Mage', 3),
  })
  const leftOut = { ok: true, told: [{ names: ['Class_Mage (in PC_Mage.def)'] }] }
  expect(await deploy({ changed: 'replace' })).toMatchObject(leftOut)
  expect(look()[file]).toBe(heroClass('Thief', 2))
  // The left-out class is named on every deploy, unlike an answered question, as it is still
  // exported and still not on the server.
  expect(await deploy()).toMatchObject(leftOut)
})

test('what only serverdata has is changed in a copy, which is removed with the change', async () => {
  const file = 'defs/npcs/All.nd'
  const { deploy, look, exportFiles, unexport, before } = openServer({
    [`${BIN}/serverdata/${file}`]: `${npc('Jo', 1)}\r\n${npc('Reese', 2)}`,
  })
  exportFiles({ 'exports/Reese/data/defs/npcs/Reese.nd': npc('Reese', 3) })
  await deploy({ changed: 'replace' })
  // Keeps what is new or changed since the start. Entries whose text is a bare `/` aren't contents
  // of a file and are skipped.
  const copy = Object.entries(look()).filter(([path, text]) => before[path] !== text && text !== '/')
  // The single entry shows that the game's file is untouched, and Level 1 before Level 3 that the
  // copy has Jo as well: it stands in for the whole file, not just for Reese.
  expect(copy).toEqual([[`${DEFS}/npcs/All.nd`, expect.stringMatching(/Level 1[^]*Level 3/)]])
  unexport()
  await deploy({ gone: 'take-out' })
  expect(look()[`${DEFS}/npcs/All.nd`]).toBeUndefined()
})

test('a copy of what only serverdata has follows new builds of the game, whoever deploys next', async () => {
  const hidden = `${BIN}/serverdata/defs/npcs/All.nd`
  const copies = [`${DEFS}/npcs/All.nd`, `${DEFS}/Powers/Inspirations.powersets`] as const
  // Hides the outer `list` within this test: the names here are sets of a file, not powers of one
  // set.
  const list = (...sets: string[]) =>
    sets.map(name => `PowerSet Inspirations.${name}\n{\n\tName "${name}"\n}\n`).join('')
  const { deploy, look, change, exportFiles, unexport, ouroRoot, folder } = openServer({
    [hidden]: npc('Jo', 1) + npc('Reese', 2),
  })
  exportFiles({
    'a/data/defs/npcs/Reese.nd': npc('Reese', 3),
    'a/data/defs/powers/Inspirations.powersets': list('Mine'),
  })
  await deploy({ changed: 'replace' })
  const newBuild = npc('Jo', 4) + npc('Reese', 2) + npc('New', 1)
  // The game's first file changes, and a second one appears for which a deploy had already written
  // a file of its own. Both must be brought together with the build later.
  change({
    [hidden]: newBuild,
    [`${BIN}/serverdata/defs/powers/Inspirations.powersets`]: list('Large'),
    '../Other/data/defs/npcs/Ann.nd': npc('Ann', 1),
  })
  const own = await planWithoutDeployed(openWorkspace(ouroRoot))
  // The copy was made from the former build, yet without the deployed level 3 it is the new build,
  // with Jo at 4 and the added NPC.
  expect(String(own.get('localdata/data/Defs/npcs/All.nd'))).toBe(newBuild)

  // Another creations folder deploys to the same server. It knows nothing of the exports of Reese
  // or Mine, so the copies can be brought up to date only from what is noted on the server.
  const other = { ouroRoot, creationsRoot: join(folder, 'Other'), changed: 'ask' } as const
  expect(await mergeOnly(other)).toMatchObject({ ok: true, told: [] })
  expect(look()).toMatchObject({
    [copies[0]]: newBuild.replace(npc('Reese', 2), npc('Reese', 3)),
    [copies[1]]: expect.stringMatching(/Large[^]*Mine/),
  })
  // The folder of Ann isn't taken out here, so her file stays. The copies have nothing left that
  // differs from the game and are removed.
  unexport()
  await deploy({ gone: 'take-out' })
  for (const copy of copies) expect(look()[copy]).toBeUndefined()
})

// After the deploy, the copy has Jo 1 and Reese 3. In the first two rows, owner and build change
// different blocks or the owner's change wins. In the last, both change Reese, to 9 and to 5, and
// the copy stays as a whole: even Jo keeps 1 instead of the build's 4.
test.each([
  ["the game's own", npc('Jo', 9) + npc('Reese', 3), npc('Jo', 4) + npc('Reese', 2), npc('Jo', 9) + npc('Reese', 3)],
  [
    'only what was deployed',
    npc('Jo', 1) + npc('Reese', 9),
    npc('Jo', 4) + npc('Reese', 2),
    npc('Jo', 4) + npc('Reese', 9),
  ],
  [
    'the same as the build',
    npc('Jo', 1) + npc('Reese', 9),
    npc('Jo', 4) + npc('Reese', 5),
    npc('Jo', 1) + npc('Reese', 9),
  ],
])('a copy keeps what its owner has changed in a new build of the game: %s', async (_, theirs, newBuild, after) => {
  const [hidden, copy] = [`${BIN}/serverdata/defs/npcs/All.nd`, `${DEFS}/npcs/All.nd`]
  const { deploy, look, change, exportFiles } = openServer({ [hidden]: npc('Jo', 1) + npc('Reese', 2) })
  exportFiles({ 'a/data/defs/npcs/Reese.nd': npc('Reese', 3) })
  await deploy({ changed: 'replace' })
  change({ [copy]: theirs, [hidden]: newBuild })
  await deploy({ changed: 'keep' })
  expect(look()[copy]).toBe(after)
})

const listed = (name: string, ...entries: string[]) =>
  `PowerSet Storm.${name}\n{\n\tName "${name}"\n${entries.join('')}}\n`
const leveled = (power: string, level: number) => `\n\tPowers Storm.Fists.${power}\n\tAvailable ${level}\n`
const [JAB, HOOK, KICK] = [leveled('Jab', 1), leveled('Hook', 1), leveled('Kick', 9)]
/**
 * The position gives the key: `words('First')` writes P9000000 alone, so it changes the first text
 * and leaves the second to the build.
 */
const words = (...texts: string[]) => texts.map((text, index) => `P900000${index} "${text}"\n`).join('')

// A row has the game's file, the export, the game's next build and the copy expected after it. The
// last entry is the name that is asked about, if the build now brings something of the same name.
test.each<
  [what: string, path: string, game: string, exported: string, newBuild: string, followed: string, asked?: string]
>([
  [
    'another set of that file',
    'defs/powers/Storm.powersets',
    listed('Fists', JAB, HOOK) + listed('Kicks'),
    listed('Fists', KICK),
    listed('Fists', JAB, HOOK) + listed('Kicks').replace('"Kicks"', '"Feet"'),
    listed('Fists', JAB, HOOK, KICK) + listed('Kicks').replace('"Kicks"', '"Feet"'),
  ],
  [
    'a level beside the changed one, and the order',
    'defs/powers/Storm.powersets',
    listed('Fists', JAB, HOOK),
    listed('Fists', leveled('Jab', 5)),
    listed('Fists', leveled('Hook', 2), JAB),
    listed('Fists', leveled('Hook', 2), leveled('Jab', 5)),
  ],
  [
    'what was added: it has that now, too',
    'defs/npcs/All.nd',
    npc('Jo', 1),
    npc('Reese', 3),
    npc('Jo', 1) + npc('Reese', 2),
    npc('Jo', 1) + npc('Reese', 2),
    "Reese (the server's own, in All.nd)",
  ],
  [
    'a text, below those of another language',
    'texts/english/powers/Player_Storm.ms',
    `[de]\n${words('Eins', 'Zwei')}\n[en-us]\n${words('One', 'Two')}`,
    `[en-us]\n${words('First')}`,
    `[de]\n${words('Eins', 'Zwo')}\n[en-us]\n${words('One', 'Second')}`,
    `[de]\n${words('Eins', 'Zwo')}\n[en-us]\n${words('First', 'Second')}`,
  ],
])('a new build arrives in the copy of a file where it changes %s', async (...row) => {
  const [, path, game, exported, newBuild, followed, asked] = row
  const hidden = `${BIN}/serverdata/${path}`
  const { deploy, look, change, exportFiles, unexport, ouroRoot, folder } = openServer({ [hidden]: game })
  /** The copy, if there is one, and the game's own file. */
  const files = () => Object.entries(look()).flatMap(([file, text]) => (file.endsWith(basename(path)) ? [text] : []))
  // Definitions are exported below `data/defs`, while paths of texts are the same on both sides
  // and stay as they are.
  exportFiles({ [path.replace(/^defs/, 'data/defs')]: exported })
  await deploy({ changed: 'replace' })
  change({ [hidden]: newBuild, '../Other/data/defs/npcs/Ann.nd': npc('Ann', 1) })
  const other = { ouroRoot, creationsRoot: join(folder, 'Other'), changed: 'ask', gone: 'ask' } as const
  // A folder that exports none of this deploys twice. The first deploy merges the build into the
  // copy, and the second must leave the result alone rather than merge it once more.
  for (let count = 0; count < 2; count++) expect(await mergeOnly(other)).toMatchObject({ ok: true, told: [] })
  // If the followed text equals the build, no copy is expected beside the game's file. Reese is
  // such a case: the build's level 2 takes the place of the deployed 3, and the next deploy of the
  // first folder asks.
  expect(files()).toEqual(followed === newBuild ? [newBuild] : [followed, newBuild])
  expect(await deploy()).toMatchObject(asked ? { ok: false, changed: [asked] } : { ok: true, told: [] })
  await deploy({ changed: 'replace' })
  unexport()
  await deploy({ gone: 'take-out' })
  expect(files()).toEqual([newBuild])
})

test.each([
  ['has a brace too many', `${npc('Jo', 2)}}\n`],
  ['has no letter for a deployed text', npc('Jo', 2).replace('{', '{ // Caf\u00e9')],
])('a new build that %s waits for the next one, and stops no deploy', async (_, newBuild) => {
  const [hidden, copy] = [`${BIN}/serverdata/defs/npcs/All.nd`, `${DEFS}/npcs/All.nd`]
  const reese = npc('Reese', 3).replace('{', '{ // \u0416')
  const { deploy, look, change, exportFiles } = openServer({ [hidden]: npc('Jo', 1) })
  // Passes each byte of the UTF-8 text as one character. The letter U+0416 takes two bytes there
  // and has no place in a one-byte text, which is what the second row needs.
  exportFiles({ 'data/defs/npcs/All.nd': Buffer.from(reese).toString('latin1') })
  await deploy()
  const deployed = look()[copy]
  change({ [hidden]: newBuild })
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  // The copy stays as deployed, with Jo at 1, although the build says 2. Merging it halfway would
  // damage a file that works.
  expect(look()[copy]).toBe(deployed)
  change({ [hidden]: npc('Jo', 3) })
  await deploy()
  // Once a build can be merged, the copy goes from Jo 1 straight to 3. So the skipped build must
  // not have been noted as the one that the copy is based on.
  expect(look()[copy]).toBe(deployed?.replace(npc('Jo', 1), npc('Jo', 3)))
})

test('a new powerset joins the list of its category, whatever the file of that is called', async () => {
  const file = `${DEFS}/Powers/Mine.categories`
  const category = (...sets: string[]) =>
    `PowerCategory Storm\n{\n\tDisplayName "P9100005"\n${sets.map(set => `\tPowerSets Storm.${set}\n`).join('')}}\n`
  const { deploy, look, exportFiles, before } = openServer({ [file]: category('Fists') })
  exportFiles({
    'data/defs/powers/Player_Storm.categories': category('Kicks').replace('P9100005', 'P_Storm_Name'),
    'texts/english/powers/Player_Storm.ms': '[en-us]\nP_Storm_Name "Storm"\n',
  })
  expect(await deploy()).toMatchObject({ ok: true, told: [] })
  // Kicks joins the server's own list, whose display name stays P9100005. The exported
  // P_Storm_Name isn't used then, so its text isn't deployed either: no other file may differ from
  // `before`.
  expect(look()).toEqual({ ...before, [file]: category('Fists', 'Kicks') })
})

// One row breaks a file that defines the exported name, the other the notes of earlier deploys.
// Neither can be skipped, as the deploy couldn't tell what it may replace.
test.each([
  ['has something that is exported', `${DEFS}/npcs/Mine.nd`, 'NPC Reese\n{\n', /Mine\.nd.+braces do not match/],
  ['notes what was deployed', `${BIN}/../_tessmark/records/server.json`, '{ "half', /server\.json can't be read/],
])('a damaged file on the server is named if it %s', async (_, path, text, message) => {
  const { deploy, exportFiles } = openServer({ [path]: text })
  exportFiles({ 'exports/Reese/data/defs/npcs/Reese.nd': npc('Reese', 3) })
  expect(await deploy()).toMatchObject({ ok: false, message: expect.stringMatching(message) })
})

test('a text that a class and its powerset both export is on the server once, until neither has it', async () => {
  const { deploy, look, exportFiles, unexport } = openServer({})
  const table = '[en-us]\nP_Owl_Name "Owls"\n'
  const inClass = { 'a/texts/english/classes/Class_Owl.ms': table }
  const inSet = { 'b/texts/english/powers/Player_Owl.ms': table }
  // Counts files that have the key, so that a text written both for the class and for the powerset
  // would show as 2.
  const count = () => Object.values(look()).filter(text => text.includes('P_Owl_Name')).length
  exportFiles({ ...inClass, ...inSet })
  // The empty round leaves both exports as they are. Then the text is exported by the class alone,
  // and at last by the powerset alone: one export drops it in the same deploy in which the other
  // brings it, and no question may come of that.
  for (const files of [{}, inClass, inSet]) {
    if (Object.keys(files).length > 0) unexport()
    exportFiles(files)
    expect(await deploy()).toMatchObject({ ok: true, told: [] })
    expect(count()).toBe(1)
  }
  unexport()
  await deploy({ gone: 'take-out' })
  expect(count()).toBe(0)
})
