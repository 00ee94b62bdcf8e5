/*
 * Checks that a deploy recognises an export folder that was deployed before from another path or
 * computer. Each test starts with three NPCs deployed by OLD-PC, then changes the computer's name
 * or the folder and deploys again. If asked to, the deploy stops and returns `movedFrom` with the
 * record of the earlier folder. Passing that record back as `moved` lets the folder go on with the
 * old notes. The computer's name is shared by all tests, so `openServer` sets it first.
 */
import { cpSync, renameSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { mergeOnly } from './masterPipeline.ts'
import { createTestServer } from './testServer.ts'

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory uses has to be hoisted
 * too.
 */
const computer = vi.hoisted(() => ({ name: '' }))
// Only `hostname` is replaced. It reads the name at each call, so a test can change computers
// between two deploys.
vi.mock('node:os', async original => ({ ...(await original<object>()), hostname: () => computer.name }))

/**
 * Reese is in Town.nd here but is exported as Reese.nd, so the deploy has to find the NPC by name
 * and not by file.
 */
const TOWN = 'i2401-bin-server-develop/bin/localdata/data/Defs/npcs/Town.nd'
const npc = (name: string, level: number) => `NPC ${name}\n{\n\tLevel ${level}\n}\n`
/**
 * Each NPC gets a folder of its own, such as `Jo/data/defs/npcs/Jo.nd`, so that a test can delete
 * one by its name.
 */
const exportNpcs = (levels: Readonly<Record<string, number>>) =>
  Object.fromEntries(
    Object.entries(levels).map(([name, level]) => [`${name}/data/defs/npcs/${name}.nd`, npc(name, level)]),
  )
/** Files in a folder beside the server. */
const below = (folder: string, files: Readonly<Record<string, string>>) =>
  Object.fromEntries(Object.entries(files).map(([path, text]) => [`../${folder}/${path}`, text]))

/** A server to which three NPCs were deployed, one of them in place of its own. */
async function openServer() {
  computer.name = 'OLD-PC'
  const server = createTestServer()
  server.change({ [TOWN]: npc('Reese', 1) })
  server.exportFiles(exportNpcs({ Reese: 2, Jo: 2, Ann: 2 }))
  // Answers that are passed replace the default ones as a whole, so `{}` asks nothing.
  const deploy = (folder: string, answers: object = { moved: 'ask', changed: 'ask', gone: 'ask' }) =>
    mergeOnly({ ouroRoot: server.ouroRoot, creationsRoot: join(server.folder, folder), ...answers })
  // Level 2 goes over the server's own Reese at level 1, and `replace` agrees to that in advance.
  await deploy('Custom Creations', { changed: 'replace' })
  return { ...server, deploy }
}

type Server = Awaited<ReturnType<typeof openServer>>

/**
 * Each `move` returns the name of the folder to deploy from afterwards.
 */
const MOVES: readonly [what: string, move: (server: Server) => string][] = [
  ['the computer has another name', () => ((computer.name = 'NEW-PC'), 'Custom Creations')],
  [
    'it is on another computer with other paths',
    ({ folder }) => {
      computer.name = 'NEW-PC'
      renameSync(join(folder, 'Custom Creations'), join(folder, 'Mine'))
      return 'Mine'
    },
  ],
  [
    'it was copied',
    ({ folder }) => {
      // The first folder stays and the computer keeps its name, so the copy can't be recognised by
      // a folder that is missing.
      cpSync(join(folder, 'Custom Creations'), join(folder, 'Copy'), { recursive: true })
      return 'Copy'
    },
  ],
]
const CHANGES: readonly [what: string, deleted: readonly string[], levels: Readonly<Record<string, number>>][] = [
  ['something was changed and deleted', ['Ann'], { Reese: 2, Jo: 5 }],
  ['everything was deleted', ['Ann', 'Jo', 'Reese'], {}],
]

// Three moves with two changes each make six cases. The two names come first in each row because
// they fill the title.
test.each(MOVES.flatMap(([what, move]) => CHANGES.map(([change, ...rest]) => [what, change, move, ...rest] as const)))(
  'a moved folder of exports goes on with its notes once the user says so: %s, and %s',
  async (_, _change, move, deleted, levels) => {
    const server = await openServer()
    const { deploy, look, folder } = server
    const now = move(server)
    for (const name of deleted) rmSync(join(folder, now, name), { recursive: true })
    server.change(below(now, exportNpcs(levels)))
    const before = look()
    const asked = await deploy(now)
    const record = expect.stringMatching(/^records/)
    const movedFrom = { folder: join(folder, 'Custom Creations'), machine: 'OLD-PC', record }
    expect(asked).toMatchObject({ ok: false, movedFrom })
    // The question comes before anything is written.
    expect(look()).toEqual(before)

    const answers = { moved: String(fieldsOf(fieldsOf(asked).movedFrom).record), changed: 'ask', gone: 'take-out' }
    expect(await deploy(now, answers)).toMatchObject({ ok: true })
    const npcs = Object.entries(look()).filter(([path, text]) => path.includes('/npcs/') && text !== '/')
    // In the first case Ann is gone, Jo went from 2 to 5 without a question, and Reese stays at 2.
    // In the second the server's own Reese returns at level 1. Both need the old notes, which tell
    // deployed texts from the server's.
    expect(npcs.map(([, text]) => text)).toEqual(levels.Jo ? [npc('Jo', 5), npc('Reese', 2)] : [npc('Reese', 1)])
    // The record has been taken over, so the move is settled.
    expect(await deploy(now)).not.toHaveProperty('movedFrom')
  },
)

test('an override that was changed after the computer got another name is found, too', async () => {
  const { deploy, change, look } = await openServer()
  const target = { section: 'data/defs/npcs', filename: 'My.override.nd', mergeTarget: 'data/defs/npcs/Town.nd' }
  const contract = {
    generator: 'tessmark-server-content-studio',
    kind: 'server-content-profile-export',
    files: [{ ...target, madeFrom: npc('Max', 1) }],
  }
  const exportMax = (level: number) =>
    change(
      below('Overrides', {
        'Mine/export/tessmark-export-contract.json': JSON.stringify(contract),
        [`Mine/export/${target.section}/${target.filename}`]: npc('Max', level),
      }),
    )
  // The server's text is the one that the contract names in `madeFrom`.
  change({ [TOWN]: npc('Max', 1) })
  exportMax(8)
  await deploy('Overrides')
  expect(look()[TOWN]).toBe(npc('Max', 8))
  computer.name = 'NEW-PC'
  exportMax(9)
  // The record has level 8 and the export level 9, so no text is the same. The folder has to be
  // found without one.
  expect(await deploy('Overrides')).toMatchObject({ ok: false, movedFrom: { machine: 'OLD-PC' } })
})

test('nobody is asked about a move for content of their own, for the second time, or by a script', async () => {
  const { deploy, change, folder } = await openServer()
  computer.name = 'NEW-PC'
  // Only Ann is the same as in the earlier folder. One text in common out of three doesn't make it
  // a moved folder.
  change(below('Own', exportNpcs({ Ann: 2, Max: 1, Kim: 1 })))
  expect(await deploy('Own')).toMatchObject({ ok: true })
  // No answers are given, as by a script, so the deploy goes through. It also leaves notes for
  // NEW-PC, so the next one has nothing to ask.
  expect(await deploy('Custom Creations', {})).toMatchObject({ ok: true })
  expect(await deploy('Custom Creations')).toMatchObject({ ok: true })

  // Another computer may have the same path by chance.
  computer.name = 'THIRD-PC'
  rmSync(join(folder, 'Custom Creations'), { recursive: true })
  // The path is known from two other computers, but Zoe was in none of their exports.
  change(below('Custom Creations', exportNpcs({ Zoe: 1 })))
  expect(await deploy('Custom Creations')).toMatchObject({ ok: true })
})
