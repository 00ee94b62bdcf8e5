/*
 * Plays ten rounds of exporting and deploying a project, and checks that a deploy takes none of
 * its own earlier texts for somebody's change. Every round works on the server and the records
 * that the rounds before it left. In between, line ends change, the game's files are replaced, the
 * export folder moves and some deploys are rolled back.
 */
import { renameSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { forgetExportDirectory } from '#ui/export/write/folderPicker.ts'
import { answerQuestions, pickTestFolder } from '#ui/export/write/testFolder.ts'
import { createProjectServer, exportRound, openProject } from './changingProject.ts'
import { mergeOnly } from './masterPipeline.ts'
import { rollBack } from './rollBack.ts'

const isDefinition = (path: string) => /bin.(local|server)data/.test(path)
/** Changes all line ends, as an editor on the server may do. */
const withOtherLineEnds = (text: string) =>
  text.includes('\r\n') ? text.replaceAll('\r\n', '\n') : text.replaceAll('\n', '\r\n')

test('on a server that nobody else changes, ten deploys of a changing project ask only what to take out', async () => {
  await openProject()
  answerQuestions(() => true)
  const server = createProjectServer()
  const game = server.look()
  // The same server with another export folder, which doesn't exist before step 6 renames the
  // first one.
  const moved = { ...server, creationsRoot: join(server.folder, 'Moved') }
  pickTestFolder(server.creationsRoot)

  /** Deploys, and agrees to remove what is no longer exported. */
  async function deploy({ creationsRoot, ouroRoot }: typeof server) {
    const first = await mergeOnly({ creationsRoot, ouroRoot, changed: 'ask', gone: 'ask' })
    // A successful report may lack these lists, which then count as empty.
    const { changed = [], gone = [] } = { changed: undefined, gone: undefined, ...first }
    expect(changed).toEqual([])
    if (gone.length === 0) expect(first).toMatchObject({ ok: true })
    const report =
      gone.length > 0 ? await mergeOnly({ creationsRoot, ouroRoot, changed: 'ask', gone: 'take-out' }) : first
    expect(report).toMatchObject({ ok: true, message: expect.not.stringContaining('somebody') })
    return report
  }

  // The default is read anew at each call, so it is the server as it is then. Step 5 passes the
  // files from before the first deploy instead.
  const files = (change: (text: string) => string, look = server.look()) =>
    Object.fromEntries(
      Object.entries(look).flatMap(([path, text]) =>
        isDefinition(path) && text !== '/' ? [[path, change(text)]] : [],
      ),
    )
  // The keys are indexes from 0, and a step runs before the export of its round.
  const steps: Record<number, () => unknown> = {
    3: () => server.change(files(withOtherLineEnds)),
    // A new build of the game replaces its files, without the deployed content.
    5: () => server.change(files(text => text.replace('Name "Jet_Pack"', 'Name "Jet_Pack"\n\tNew 1'), game)),
    6: () => {
      renameSync(server.creationsRoot, moved.creationsRoot)
      forgetExportDirectory()
      pickTestFolder(moved.creationsRoot)
    },
  }
  // Rounds repeat and go back, so content leaves and returns. Round 2 comes at both 5 and 6, so
  // the folder moves between two exports of the same round.
  for (const [index, round] of [1, 2, 3, 1, 3, 2, 2, 1, 3, 2].entries()) {
    const present = index < 6 ? server : moved
    await steps[index]?.()
    await exportRound(present.creationsRoot, round)
    const { binnerResult } = await deploy(present)
    // Rounds 1, 5 and 9 are rolled back and deployed again, which must not raise a question about
    // changed content either.
    if (index % 4 !== 1) continue
    await rollBack({ ...server, backupDir: binnerResult.deploy.backupDir })
    await deploy(present)
  }
})
