/*
 * Calls the export function directly inside a browser page, without any form, and compares the
 * resulting folder or archive with expected trees. A tree is an object from path to text. Before
 * each test the function is loaded into the page and the picker is set to answer with an empty
 * folder; tests then fill that folder, cancel the picker or delete the folder. The cases cover
 * when a file is written, joined to an existing one, asked about or left alone.
 */
import type { Page } from '@playwright/test'
import type { exportWithContract } from '#ui/export/write/exportWithContract.ts'
import { loadIntoPage } from './pageModule.ts'
import { answerPicker, fillFolder, openArchive, readFolder, type Tree } from './pickedFolder.ts'
import { expect, test } from './program.ts'

declare global {
  // Must carry the name that is given to loadIntoPage below. It is a var because globalThis gets
  // no property type from let or const. The import above is of types alone, so the module itself
  // runs in the page and not in the test's process.
  var exporting: { exportWithContract: typeof exportWithContract }
}

const GLOVE = { name: 'EMP_Glove', displayName: 'EMP Glove' }
/**
 * No section is given for these files. The expected contract shows where they go without one:
 * data/defs/powers.
 */
const GLOVE_FILES = [
  {
    filename: 'Temporary_Powers_Temporary_Powers.powers',
    content: 'Power Temporary_Powers.Temporary_Powers.EMP_Glove\n{\n}\n',
  },
  {
    filename: 'Temporary_Powers.powersets',
    content:
      'PowerSet Temporary_Powers.Temporary_Powers\n{\n	Name "Glove"\n\n	Powers Temporary_Powers.Temporary_Powers.EMP_Glove\n	Available 0\n}\n',
  },
  {
    filename: 'Temporary_Powers.categories',
    content: 'PowerCategory Temporary_Powers\n{\n	PowerSets Temporary_Powers.Temporary_Powers\n}\n',
  },
]

/**
 * The arguments travel as the second parameter of evaluate, since the function runs in the page
 * and can't see variables of the test.
 */
const exportInPage = (page: Page, ...args: Parameters<typeof exportWithContract>) =>
  page.evaluate(given => globalThis.exporting.exportWithContract(...given), args)

/**
 * Puts "now" in place of the time, which differs in each run. The pattern wants the full form,
 * such as 2001-02-03T04:05:06.789Z; any other stays as it is and makes the comparison fail. A
 * missing text counts as empty.
 */
const withoutTime = (contract = '') =>
  contract.replace(/"generatedAt": "\d{4}-\d\d-\d\dT[\d:]{8}\.\d{3}Z"/, '"generatedAt": "now"')

const GLOVE_CONTRACT = `{
  "schemaVersion": 1,
  "generatedAt": "now",
  "suiteKey": "temporaryPower",
  "suiteName": "Temporary Power Creation Suite",
  "entityType": "TemporaryPower",
  "entityName": "EMP_Glove",
  "readinessStatus": "bin-ready",
  "readinessLabel": "READY",
  "routeStatus": "READY",
  "implementationState": "partially-implemented",
  "mergeStrategy": "structural-merge",
  "expectedBinnerResult": "expected-to-bin",
  "automaticDeployment": {
    "allowed": true,
    "reason": "",
    "suiteKey": "temporaryPower",
    "readinessStatus": "bin-ready"
  },
  "exportLayout": "legacy",
  "exportRootName": "exports",
  "creationFolderName": "EMP_Glove",
  "files": [
    {
      "filename": "Temporary_Powers_Temporary_Powers.powers",
      "section": "data/defs/powers",
      "targetFolderUnderLocaldata": "data/defs/powers",
      "isFragment": false,
      "mergeTarget": ""
    },
    {
      "filename": "Temporary_Powers.powersets",
      "section": "data/defs/powers",
      "targetFolderUnderLocaldata": "data/defs/powers",
      "isFragment": false,
      "mergeTarget": ""
    },
    {
      "filename": "Temporary_Powers.categories",
      "section": "data/defs/powers",
      "targetFolderUnderLocaldata": "data/defs/powers",
      "isFragment": false,
      "mergeTarget": ""
    }
  ],
  "requiredCompanionFiles": [
    "Temporary_Powers_Temporary_Powers.powers",
    "Temporary_Powers.powersets",
    "Temporary_Powers.categories"
  ],
  "knownLimitations": [
    "The Temporary_Powers.Temporary_Powers companion route is built for the Ourodev adapter; it has not been through a real binner yet.",
    "Temporary powers in other sets need a fixture of their own."
  ]
}`

/**
 * The whole folder after an export of the glove: three files below the creation's own folder, and
 * the contract at its top.
 */
const GLOVE_TREE: Tree = {
  ...Object.fromEntries(
    GLOVE_FILES.map(({ filename, content }) => [`exports/EMP_Glove/data/defs/powers/${filename}`, content]),
  ),
  'exports/EMP_Glove/tessmark-export-contract.json': GLOVE_CONTRACT,
}

/**
 * Goes over all files, not just the contract. Texts without such a time come through unchanged.
 */
const withPlainContract = (files: Tree) =>
  Object.fromEntries(Object.entries(files).map(([path, text]) => [path, withoutTime(text)]))

// Tests that need another folder or answer set it again themselves; the later setting counts.
test.beforeEach(async ({ page }) => {
  await loadIntoPage(page, 'ui/export/write/exportWithContract.ts', 'exporting')
  await fillFolder(page, {})
  await answerPicker(page, 'folder')
})

test('an empty folder gets exactly the files of the export and their contract', async ({ page }) => {
  // The count in the message covers the definition files, not the contract written beside them.
  expect(await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES)).toMatchObject({
    success: true,
    method: 'directory',
    message: 'Exported 3 file(s) to exports/EMP_Glove.',
  })
  expect(withPlainContract(await readFolder(page))).toEqual(GLOVE_TREE)
})

test('the folder is remembered until the user asks for another', async ({ page }) => {
  await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES)
  await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES)
  // Two exports, one question: the second used the remembered folder. Forcing the picker then
  // raises the count to two. The files are the same each time, so no question about replacing them
  // comes up.
  expect(await page.evaluate(() => globalThis.timesAsked)).toBe(1)
  await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES, { forceDirectoryPicker: true })
  expect(await page.evaluate(() => globalThis.timesAsked)).toBe(2)
  expect(withPlainContract(await readFolder(page))).toEqual(GLOVE_TREE)
})

test('a cancelled picker gives an archive with the same tree', async ({ page }) => {
  await answerPicker(page, 'cancel')
  // The export runs as a callback, so that openArchive can catch the download it sets off.
  const { name, files } = await openArchive(page, () => exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES))
  // The name is made of type, entity and time, the first two in lower case. Colons and the dot in
  // the time become dashes.
  expect(name).toMatch(/^temporarypower_emp_glove_\d{4}-\d\d-\d\dT\d\d-\d\d-\d\d-\d{3}Z\.zip$/)
  expect(withPlainContract(files)).toEqual(GLOVE_TREE)
})

const STOCK_SETS = 'PowerSet Pool.Flight\r\n{\r\n	Name "Flight"\r\n}\r\n'
/**
 * \xe9 is é in Latin-1, where it takes a single byte. Together with the \r\n line ends it sets the
 * form that added text has to take on.
 */
const STOCK_MESSAGES = '[en-us]\r\nP9000001 "Caf\xe9"\r\n'
const SPEED_FILES = [
  { filename: 'Pool.powersets', section: 'data/defs/powers', content: 'PowerSet Pool.Speed\n{\n}\n' },
  { filename: 'Player_Pool.ms', section: 'texts/english/powers', content: '[en-us]\nP_Pool_Speed_Name "Élan"\n' },
]

test("a powerset joins the server's own files, in their line ends and encoding", async ({ page }) => {
  await fillFolder(page, {
    'data/defs/powers/Pool.powersets': STOCK_SETS,
    'texts/english/powers/Player_Pool.ms': STOCK_MESSAGES,
    'data/other.txt': 'kept',
  })
  expect(await exportInPage(page, 'Powerset', { name: 'Speed' }, SPEED_FILES)).toMatchObject({
    message: 'Exported 2 file(s) under data/ and texts/ (ready for merge / bin pipeline).',
    exportRootName: '(bin root)',
    creationFolderName: '—',
  })
  // Both stock texts stay in front unchanged. The added set gets \r\n ends and an empty line
  // before it, the added message loses its own [en-us] line, and É becomes \xc9, its Latin-1 code.
  // The unrelated file is untouched.
  expect(await readFolder(page)).toEqual({
    'data/defs/powers/Pool.powersets': `${STOCK_SETS}\r\nPowerSet Pool.Speed\r\n{\r\n}\r\n`,
    'texts/english/powers/Player_Pool.ms': `${STOCK_MESSAGES}P_Pool_Speed_Name "\xc9lan"\r\n`,
    'data/other.txt': 'kept',
    'tessmark-export-contract.json': expect.stringContaining('"exportRootName": ""'),
  })
})

test('what others have written is replaced only when the user says so, whatever its letter case', async ({ page }) => {
  const stock = 'PowerSet Pool.Speed\r\n{\r\n\tPowers Pool.Speed.Dash\r\n\tPowers Pool.Speed.Rush\r\n}\r\n'
  // The folder and file differ from the export's data/defs/powers/Pool.powersets in letter case,
  // and must still be taken for the same file.
  const before = { 'data/Defs/powers/POOL.powersets': stock }
  await fillFolder(page, before)
  const question = page.getByRole('alertdialog')
  const answer = async (button: string) => {
    // Not awaited here, because the export waits for the answer to its question. Awaiting it
    // before the button is pressed would never end.
    const result = exportInPage(page, 'Powerset', { name: 'Speed' }, SPEED_FILES)
    await expect(question).toContainText('Speed, 2 powers')
    await question.getByRole('button', { name: button }).click()
    return result
  }
  expect(await answer('Write nothing')).toMatchObject({ success: false, isDeclined: true })
  // Declining leaves no trace at all: neither the messages file nor a contract has been added.
  expect(await readFolder(page)).toEqual(before)

  expect(await answer('Replace')).toMatchObject({ success: true })
  const after = await readFolder(page)
  // The set is replaced as a whole, so both of its powers are gone. The file keeps its path and
  // its \r\n line ends.
  expect(after['data/Defs/powers/POOL.powersets']).toBe('PowerSet Pool.Speed\r\n{\r\n}\r\n')

  // Adds a line to the set, while the messages file has no closing brace and stays the same.
  // Nobody answers a dialog here, so this export succeeds only if replacing the program's own
  // earlier work raises no question.
  const changed = SPEED_FILES.map(file => ({ ...file, content: file.content.replace('}', '\tName x\n}') }))
  expect(await exportInPage(page, 'Powerset', { name: 'Speed' }, changed)).toMatchObject({ success: true })
})

test('a file that somebody worked on since it was exported is replaced only when the user says so', async ({
  page,
}) => {
  const guard = (level: number) => [
    { filename: 'Guard.nd', section: 'data/defs', content: `NPC "Guard"\n{\n\tLevel ${level}\n}\n` },
  ]
  const path = 'exports/Guard/data/defs/Guard.nd'
  const exportGuard = (level: number) => exportInPage(page, 'NPC', { name: 'Guard' }, guard(level))
  await exportGuard(1)
  expect(await exportGuard(2), 'nobody has touched it').toMatchObject({ success: true })

  // Starts from the level 2 version that was exported last and adds a line, as somebody editing
  // the file would.
  const byHand = 'NPC "Guard"\n{\n\tLevel 2\n\tCostume x\n}\n'
  // The folder now holds this one file. The last check therefore also shows that declining adds no
  // contract.
  await fillFolder(page, { [path]: byHand })
  // Left pending until the question on the page is answered; the result is awaited after the
  // click.
  const result = exportGuard(3)
  await expect(page.getByRole('alertdialog')).toContainText(': Guard.')
  await page.getByRole('button', { name: 'Write nothing' }).click()
  expect(await result).toMatchObject({ success: false, isDeclined: true })
  expect(await readFolder(page)).toEqual({ [path]: byHand })
})

test('a file that cannot be read as what it is named keeps the whole folder as it was', async ({ page }) => {
  // This isn't a text that can be read as messages. The powerset file beside it would have been
  // fine, but must not be written either.
  const before = { 'texts/english/powers/Player_Pool.ms': '<html>' }
  await fillFolder(page, before)
  const { files } = await openArchive(page, async () => {
    const { message } = await exportInPage(page, 'Powerset', { name: 'Speed' }, SPEED_FILES)
    expect(message).toMatch(/^The folder stays as it was: .*Player_Pool\.ms.* Downloaded \S+\.zip /)
  })
  expect(await readFolder(page)).toEqual(before)
  // The archive holds the export's plain files and contract, not joined with what the folder had.
  expect(Object.keys(files)).toEqual([
    'data/defs/powers/Pool.powersets',
    'texts/english/powers/Player_Pool.ms',
    'tessmark-export-contract.json',
  ])

  await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES)
  // The failed export asked once. The second question shows that the folder wasn't kept as the
  // remembered one after the failure.
  expect(await page.evaluate(() => globalThis.timesAsked), 'another folder may be picked').toBe(2)
})

test('a folder that was deleted since the last export is said to be gone', async ({ page }) => {
  await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES)
  // Removes the folder behind the picker's back, in the browser's private storage for this site.
  // The export still remembers it from the first run, so the loss shows up when it tries to write,
  // and an archive is downloaded instead.
  await page.evaluate(async () => {
    const top = await navigator.storage.getDirectory()
    await top.removeEntry('picked', { recursive: true })
  })
  const { message } = await exportInPage(page, 'TemporaryPower', GLOVE, GLOVE_FILES)
  expect(message).toMatch(/^The folder is no longer there: .* Downloaded /)
})
