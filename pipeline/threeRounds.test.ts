/*
 * Exports a changing project three times and deploys each round to the same server, then compares
 * that server with a fresh one that gets the third round alone. Equal content shows that earlier
 * rounds leave nothing behind. Between rounds two and three an export and a server file are edited
 * by hand, and the edit on the server is the one difference that has to remain.
 */
import { expect, test } from 'vitest'
import { listNames } from '#ui/defs/merge/fileParts.ts'
import { forgetExportDirectory } from '#ui/export/write/folderPicker.ts'
import { answerQuestions, pickTestFolder } from '#ui/export/write/testFolder.ts'
import { createProjectServer, exportRound, openProject } from './changingProject.ts'
import { mergeOnly } from './masterPipeline.ts'
import { fileNameOf } from './places.ts'

const CRAB = 'i2401-bin-server-develop/bin/localdata/data/Defs/npcs/Crab.nd'

/** The content of a server by file and name, whatever the order of its lines. */
function contentOf(look: Readonly<Record<string, string>>) {
  const files = Object.entries(look).filter(([path, text]) => /bin.(local|server)data/.test(path) && text !== '/')
  // Lines are trimmed and sorted within each named part, so a part with the lines NPC "Crab", {,
  // Level 50 and } compares as Level 50, NPC "Crab", {, }. A moved line is no difference, but a
  // missing one is.
  return Object.fromEntries(
    files.map(([path, text]) => [
      path,
      Object.fromEntries(
        Array.from(listNames(fileNameOf(path), [text]), ([name, part]) => [
          name,
          part
            .split(/\s*\n\s*/)
            .toSorted()
            .join('\n')
            .trim(),
        ]),
      ),
    ]),
  )
}

test('after three rounds a server holds what the project holds, and nothing of what it held before', async () => {
  await openProject()
  const asked = answerQuestions(() => true)
  const deploy = ({ creationsRoot, ouroRoot }: ReturnType<typeof createProjectServer>) =>
    mergeOnly({ creationsRoot, ouroRoot, gone: 'take-out' })

  const server = createProjectServer()
  const folder = pickTestFolder(server.creationsRoot)
  for (const round of [1, 2, 3]) {
    await exportRound(server.creationsRoot, round)
    const report = await deploy(server)
    expect(report).toMatchObject({ ok: true })
    if (round === 3) expect(report.message).toContain('somebody has changed it on the server: Crab.')
    if (round !== 2) continue
    folder.change('exports/Eel/data/defs/npcs/Eel.nd', 'NPC "Eel"\n{\n\tLevel 50\n}\n')
    // The project drops Crab in round three, but as its text no longer matches what was deployed,
    // it is left on the server and reported.
    server.change({ [CRAB]: 'NPC "Crab"\n{\n\tLevel 50\n}\n' })
  }
  expect(asked.map(question => question.replace(/\. .*/, ''))).toEqual([
    expect.stringMatching(/^Take out what you have deleted\?.*: Ebber$/),
    expect.stringMatching(/^Take out what you have deleted\?.*: Crab; Eel; Reef; S_Pearl$/),
    expect.stringMatching(/^Replace what is already there\?.*: Eel$/),
  ])

  const fresh = createProjectServer()
  // The second export must go to the fresh server's folder, not to the one picked before.
  forgetExportDirectory()
  pickTestFolder(fresh.creationsRoot)
  await exportRound(fresh.creationsRoot, 3)
  expect(await deploy(fresh)).toMatchObject({ ok: true })
  // Crab is set apart because the fresh server has none. Its key is in lower case, as listNames
  // returns it.
  const { [CRAB]: kept, ...rest } = contentOf(server.look())
  expect(kept).toEqual({ crab: expect.stringContaining('Level 50') })
  expect(rest).toEqual(contentOf(fresh.look()))
})
