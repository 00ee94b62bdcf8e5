/*
 * Runs planDeploy against a throwaway test server and checks which of the server's files would
 * change and with what content. Exports and server files are given as maps from path to text;
 * `plan` writes them out, plans a deploy and turns the result back into such a map, so a test can
 * compare both sides as plain strings. Small builders make the texts, the export contract and the
 * injection. The last test skips the folders and hands bytes straight to joinCreations and
 * planMerge, since it is about single bytes.
 */
import { expect, test } from 'vitest'
import { createTestServer } from '../testServer.ts'
import { openWorkspace } from '../workspace.ts'
import { joinCreations } from './joinCreations.ts'
import { planDeploy } from './planDeploy.ts'
import { planMerge } from './planMerge.ts'

const block = (header: string, name = '') => `${header}\n{\n${name && `\tName ${name}\n`}}\n`
/**
 * The contract sits under one fixed path, so two results of this spread into the same map would
 * replace each other. `section` and `filename` must match where the test puts the exported file
 * below `Profile/export`.
 */
const override = (mergeTarget: string, section: string, filename: string) => ({
  'Profile/export/tessmark-export-contract.json': JSON.stringify({
    generator: 'tessmark-server-content-studio',
    kind: 'server-content-profile-export',
    files: [{ section, filename, isFragment: true, mergeTarget }],
  }),
})
const DEFS = 'data/defs/powers'
const JET_PACK = 'Power Temporary_Powers.Temporary_Powers.Jet_Pack\n{\n\tMine\n}\n'

/**
 * Every call gets a server of its own, so a test may plan several times without one deploy
 * affecting the next. No answers are passed to planDeploy: what somebody changed on the server is
 * not replaced, and nothing that is no longer exported is taken out.
 */
async function plan(files: Readonly<Record<string, string>>, onServer: Readonly<Record<string, string>> = {}) {
  const server = createTestServer()
  server.change(onServer)
  server.exportFiles(files)
  const {
    files: changed,
    conflicts,
    byHand,
    leftOut,
  } = await planDeploy(openWorkspace(server.ouroRoot), server.creationsRoot)
  // A null content, which marks a removed file, stays null. Latin-1 gives one character for each
  // byte, so the strings show exactly the bytes that would be written.
  const texts = Array.from(changed, ([place, content]) => [place, content && Buffer.from(content).toString('latin1')])
  // Tessmark's own records are no files of the server.
  const ofServer = texts.filter(([place]) => !place?.startsWith('records/'))
  return { changed: Object.fromEntries(ofServer), conflicts, byHand, leftOut }
}

// Each row has the exported path, its text and the one server file that should change. The folders
// ahead of `data/` vary on purpose, as they must not affect the place. Both recipe rows end in the
// same file, whether or not their source template line names it.
test.each([
  ['data/defs/npcs/Guard.nd', block('NPC Guard'), 'localdata/data/Defs/npcs/Guard.nd'],
  ['exports/Data/data/defs/npcs/Guard.nd', block('NPC Guard'), 'localdata/data/Defs/npcs/Guard.nd'],
  ['exports/Spark/data/pfx/Spark.pfx', 'AttackFrames 1\n', 'serverdata/menu/Powers/AnimFX/Spark.pfx'],
  ['exports/Mage/data/defs/classes/classes_FRAGMENT.def', 'include x.def\n', 'localdata/data/Defs/classes.def'],
  ['e/M/data/defs/villain_classes_FRAGMENT.def', 'include x.def\n', 'localdata/data/Defs/villain_classes.def'],
  [
    'e/A/data/defs/boostsets/A_boostset_FRAGMENT.def',
    block(' BoostSet', 'A'),
    'localdata/data/Defs/boostsets/boostsets.def',
  ],
  [
    'e/K/data/defs/invention/K_FRAGMENT.salvage',
    block('Salvage', 'S_K'),
    'localdata/data/Defs/Invention/Salvage.salvage',
  ],
  [
    'e/K/data/defs/K_TrackedSalvage_FRAGMENT.def',
    'TrackedSalvage\n{\n\tSalvageName S_K\n}\n',
    'localdata/data/Defs/TrackedSalvage.def',
  ],
  [
    'e/K/data/defs/invention/K_FRAGMENT.recipe',
    `// Source template: src/data/Defs/Invention/Enhancements.recipe\n${block('DetailRecipe K')}`,
    'localdata/data/Defs/Invention/Enhancements.recipe',
  ],
  [
    'e/O/data/defs/invention/O_FRAGMENT.recipe',
    `// Source template: cool_sword.recipe\n${block('DetailRecipe O')}`,
    'localdata/data/Defs/Invention/Enhancements.recipe',
  ],
  [
    'e/I/data/defs/powers/Inspirations.powersets',
    block('PowerSet Inspirations.New'),
    'localdata/data/Defs/Powers/Inspirations.powersets',
  ],
])('%s goes to its place, and what is there stays', async (path, text, place) => {
  const { changed, conflicts } = await plan({ [path]: text, 'exports/notes.txt': 'left alone' })
  expect(conflicts).toEqual([])
  // The keys are compared as a whole, so this also proves that `exports/notes.txt` changes
  // nothing.
  expect(Object.keys(changed)).toEqual([place])
  // A leading comment line, such as the source template of a recipe, is not expected in the merged
  // file. Carriage returns are ignored below, as the server's file may have its own line ends.
  const added = text.replace(/^\/\/.*\n/, '').trim()
  expect(changed[place]?.replaceAll('\r', '')).toContain(added)
})

test('a list that is only in serverdata is copied with the new content, or the new file would hide it', async () => {
  const { changed } = await plan({ 'data/defs/powers/Inspirations.powersets': block('PowerSet Inspirations.New') })
  // The text begins with a power set that the export doesn't have, so it can only come from the
  // server's own list.
  expect(Object.values(changed)[0]).toMatch(/^PowerSet Inspirations.Small\n/)
})

test('of two exports of one power, the later is used', async () => {
  const path = `${DEFS}/Pool_Flight.powers`
  const power = (range: number) => `Power Pool.Flight.Fly\n{\n\tRange ${range}\n}\n`
  // The folder names don't mean age here: `Old` comes second, and its Range 2 is expected to win
  // without a conflict.
  const { changed, conflicts } = await plan({ [`exports/New/${path}`]: power(1), [`exports/Old/${path}`]: power(2) })
  expect({ changed, conflicts }).toEqual({
    changed: { [`localdata/data/Defs/Powers/Pool_Flight.powers`]: power(2) },
    conflicts: [],
  })
})

test("the studio's overrides take the place of the server's own, and only where their export sends them", async () => {
  const file = 'Jet_Pack.override.powers'
  const target = `${DEFS}/Temporary_Powers_Temporary_Powers.powers`
  const exported = { [`Profile/export/${DEFS}/${file}`]: JET_PACK }
  const { changed, conflicts } = await plan({ ...exported, ...override(target, DEFS, file) })
  expect(conflicts).toEqual([])
  expect(Object.values(changed)).toEqual([expect.stringContaining('Mine')])

  const source = `Profile/export/${DEFS}/${file}`
  expect(await plan(exported)).toMatchObject({ changed: {}, leftOut: [source] })
  // Three of the five `..` cancel `data/defs/powers` and the other two climb above the root, so
  // the export is left out just as if it had no contract.
  const outside = override(`${DEFS}/../../../../../Server/start.powers`, DEFS, file)
  expect(await plan({ ...exported, ...outside })).toMatchObject({ changed: {}, leftOut: [source] })
})

// All rows export the same text, P9000002, with a contract that names `Player_Thugs.ms`. That
// target counts only in the last row; in the others, the table that already has the key wins. The
// anchored patterns also check that line ends and neighbouring texts stay, and that the `//
// Generated` line isn't carried over.
test.each<[what: string, onServer: Record<string, string>, place: string, text: RegExp]>([
  [
    'changes where the server has it, whatever that table is called',
    { 'localdata/texts/English/powers/Villain_Thugs.ms': '[en-us]\r\nP9000002 "Old"\r\n' },
    'localdata/texts/English/powers/Villain_Thugs.ms',
    /^\[en-us\]\r\nP9000002 "New"\r\n$/,
  ],
  [
    'is changed in a copy where the server has it only in serverdata',
    { 'serverdata/texts/english/All.ms': 'P9000001 "Other"\nP9000002 "Old"\n' },
    'localdata/texts/english/All.ms',
    /^P9000001 "Other"\nP9000002 "New"\n$/,
  ],
  [
    'gets a table of its own where the server has none for it',
    {},
    'localdata/texts/english/powers/Player_Thugs.ms',
    /New/,
  ],
])('a text of the game %s', async (_, onServer, place, text) => {
  const section = 'texts/english/powers'
  // The rows name tables the way planned places are named, while the test server wants paths from
  // its root, hence the prefix.
  const tables = Object.entries(onServer).map(([path, table]) => [`i2401-bin-server-develop/bin/${path}`, table])
  const { changed, conflicts } = await plan(
    {
      [`Profile/export/${section}/Thugs_Arsonist.ms`]: '// Generated\n\n[en-us]\nP9000002\t"New"\n',
      ...override(`${section}/Player_Thugs.ms`, section, 'Thugs_Arsonist.ms'),
    },
    Object.fromEntries(tables),
  )
  expect(conflicts).toEqual([])
  expect(changed).toEqual({ [place]: expect.stringMatching(text) })
})

test('files that only a person can merge are listed, and so are files that have no place on a server', async () => {
  const files = { [`e/T/${DEFS}/T.injection.json`]: '{}', [`e/T/${DEFS}/Thumbs.db`]: '' }
  expect(await plan(files)).toEqual({
    changed: {},
    conflicts: [],
    byHand: [`e/T/${DEFS}/T.injection.json`],
    leftOut: [`e/T/${DEFS}/Thumbs.db`],
  })
})

/**
 * Describes an effect that the named powers of `Owl.Ember` must have, or all its powers for 'all'.
 */
const injection = (names: 'all' | string[]) =>
  JSON.stringify({
    targetPowerset: 'Owl.Ember',
    targetPowerNames: names,
    attribMod: { reward: 'Temporary_Powers.T.Heat' },
  })
const ember = (name: string, line: string) => `Power Owl.Ember.${name}\n{\n\tAttribMod\n\t{\n\t\t${line}\n\t}\n}\n`
const HEAT = 'Reward "Temporary_Powers.T.Heat"'

// The injection needs a person only if the exported powers don't already have the effect. In the
// second row Flare mentions the same name, but under `Requires` instead of `Reward`, which doesn't
// count. In the last row the powers belong to `Owl.Ash` although the file is still
// `Owl_Ember.powers`, so the file's name isn't enough.
test.each<[what: string, names: 'all' | string[], powers: string, isByHand: boolean]>([
  ['all powers have it', 'all', ember('Spark', HEAT) + ember('Flare', HEAT), false],
  ['one of them lacks it', 'all', ember('Spark', HEAT) + ember('Flare', 'Requires Temporary_Powers.T.Heat'), true],
  ['the only one that is meant has it', ['Spark'], ember('Spark', HEAT) + ember('Flare', 'Scale 1'), false],
  ['the set is not among the exports', 'all', ember('Spark', HEAT).replace('Ember', 'Ash'), true],
])('an effect that a mechanic needs in the powers of a set: %s', async (_, names, powers, isByHand) => {
  const file = `e/T/${DEFS}/T.injection.json`
  const { byHand } = await plan({ [file]: injection(names), [`${DEFS}/Owl_Ember.powers`]: powers })
  expect(byHand).toEqual(isByHand ? [file] : [])
})

test('old special letters stay what they are in a file that had only plain ones', () => {
  const place = 'localdata/texts/english/powers/Player_Owl.ms'
  const [there, added] = ['[en-us]\nP_One "One"\n', '[en-us]\nP_Two "\xc9lan"\n'].map(text =>
    Buffer.from(text, 'latin1'),
  )
  const rest = { place, madeUp: new Set<string>() } as const
  // The first creation and the server's file have only plain letters, so the special one arrives
  // with the second creation alone.
  const creations = [
    { ...rest, source: 'a', content: Buffer.from('[en-us]\nP_Three "Three"\n') },
    { ...rest, source: 'b', content: added ?? Buffer.from('') },
  ]
  const { files } = planMerge(joinCreations(creations), new Map([[place, there]]), [])
  // The letter must still be the single byte C9. Written as UTF-8 it would be C3 89, which reads
  // back here as two other characters.
  expect(Buffer.from(files.get(place) ?? []).toString('latin1')).toContain('P_Two "\xc9lan"')
})
