/*
 * Takes copies of the stock sets through the steps that a user's own set goes through: clone,
 * rename, analysis and export. One test then merges the exported files into the game's files, and
 * the other reads them back as an import and exports them again. Both work on the page data that
 * is served before they start, and make their copies with the same helper.
 */
import { beforeAll, expect, test } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { buildEnhancementSetValidation } from '#ui/defs/enhancements/checks/validateEnhancementSet.ts'
import { deriveEnhancementAnalyses } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { buildEnhancementExportFiles } from '#ui/defs/enhancements/enhancementFiles.ts'
import { InMemoryFileSystem } from '#ui/defs/enhancements/merge/inMemoryFileSystem.ts'
import { mergeEnhancementSetIntoCanonical } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import { listFileBlocks } from '#ui/defs/merge/fileBlocks.ts'
import {
  findCategoryByIncludePath,
  SUPPORTED_BOOST_SET_CATEGORIES,
} from '#ui/records/enhancements/boostSetCategories.ts'
import { cloneBoostSetWithRenaming } from '#ui/records/enhancements/cloneBoostSet.ts'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import type { EnhancementSetContent } from '#ui/records/enhancements/enhancementSet.ts'
import { collectReservedMessageIds } from '#ui/records/enhancements/messageIds.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { renameBoostSet } from '#ui/records/enhancements/renameEnhancementSet.ts'
import { EXAMPLE_SUITES } from '../examples/exampleSuites.ts'
import { readTogether } from '../examples/readTogether.ts'
import { loadPageText } from '../pageData.ts'
import { servePageData } from '../testPageData.ts'
import { discoverProcSupport } from './procDiscovery.ts'
import { type BoostSetIndexEntry, loadReferenceEnhancements } from './referenceSets.ts'
import { loadStockSets } from './stockSets.ts'

beforeAll(servePageData)

/** Returns a copy of a stock set, as it is in the editor after the user has picked a category and a name. */
async function copyOf({ boostSet }: BoostSetIndexEntry, index: readonly BoostSetIndexEntry[]) {
  const clone = cloneBoostSetWithRenaming(
    { boostSet, enhancements: await loadReferenceEnhancements(boostSet) },
    index.map(entry => entry.boostSet.Name),
  )
  const category = findCategoryByIncludePath(boostSet.IncludePath)
  // A set whose category is unknown or unsupported gets the first supported one instead. The empty
  // path is used only if no category is supported at all.
  const { includePath } = (category?.supported && category) || SUPPORTED_BOOST_SET_CATEGORIES[0] || { includePath: '' }
  // The ids come from the whole index, not just from this set, and both steps below get the same
  // ones.
  const reservedIds = collectReservedMessageIds(index)
  const normal = normalizeStringFields(clone.boostSet, clone.enhancements, reservedIds)
  const chosen = { ...normal, boostSet: { ...normal.boostSet, AllowedPowerCategories: includePath } }
  // The rename starts from the name that the clone was given, not from the stock name.
  // Cracked_Lens ends up as My_Cracked_Lens.
  return renameBoostSet(chosen, clone.boostSet.Name, `My_${boostSet.Name}`, reservedIds)
}

test('a copy of every stock set that is sound can be exported, and joins the game without changing anything else', async () => {
  const { index, ...names } = await loadStockSets()
  const stock = { ...names, procDiscovery: await discoverProcSupport(index) }
  const refused: string[] = []
  for (const entry of index) {
    const set = deriveEnhancementAnalyses(await copyOf(entry, index), stock)
    const { errors, isReadyForExport } = buildEnhancementSetValidation(set, stock, new Map())
    // A refused set is noted with its first error instead of failing at once, so the check at the
    // end shows all refused sets together.
    if (!isReadyForExport) {
      refused.push(`${entry.boostSet.Name}: ${errors[0]?.message}`)
      continue
    }
    // Each set gets a new file system, so what was merged for one can't affect the next. Its paths
    // start with a slash, which loadPageText is called without.
    const files = new InMemoryFileSystem(path => loadPageText(path.slice(1)))
    const exported = buildEnhancementExportFiles(set, stock.recipeIndex).files
    const report = await mergeEnhancementSetIntoCanonical({ ...set, exported }, { files, dryRun: false })
    // The report must count one new entry for the set, one for each enhancement and one for each
    // recipe template. Six enhancements with four templates each make 1 + 6 + 24 = 31.
    const recipes = set.enhancements.reduce((sum, { RecipeLinkage }) => sum + RecipeLinkage.templates.length, 0)
    expect(report).toMatchObject({
      success: true,
      summary: { new: 1 + set.enhancements.length + recipes, updated: 0, conflicts: 0, errors: 0 },
    })
    const fragments = exported.filter(({ filename, structuralMergeReady }) => structuralMergeReady && filename)
    for (const { mergeTarget = '', content } of fragments) {
      // Merge targets spell the folder 'defs', but the stock files are looked up under 'Defs', so
      // the path is changed before it is used for either file.
      const path = `/src/reference-data/${mergeTarget.replace('data/defs/boostsets', 'data/Defs/boostsets')}`
      // Once the exported blocks are taken out, the merged file must equal the stock one. Both
      // sides go through the same function, so that empty lines make no difference.
      expect(without(files.written(path) ?? '', content)).toBe(without((await loadPageText(path.slice(1))) ?? '', ''))
    }
  }
  // The whole list is compared, so the test also fails if another set starts to be refused or this
  // one stops.
  expect(refused).toEqual([
    'Cracked_Lens: Unsupported proc schema detected; editing/export blocked until proc blocks are aligned with known reference fields.',
  ])
}, 20_000)

test('a copy of a stock set comes back from its exported files, recipes and all, and leaves as the same', async () => {
  openTestStorage()
  const { index, recipeIndex } = await loadStockSets()
  const stock = { recipeIndex, procDiscovery: await discoverProcSupport(index) }
  // Derives the analyses anew for each export, so the first and the second export are built in the
  // same way.
  const filesOf = (set: EnhancementSetContent) =>
    buildEnhancementExportFiles(deriveEnhancementAnalyses(set, stock), stock.recipeIndex).files
  const { createImportEntity } = EXAMPLE_SUITES.enhancement
  // This set is left out because its export is refused, as the test above expects.
  for (const entry of index.filter(({ boostSet }) => boostSet.Name !== 'Cracked_Lens')) {
    const files = filesOf(await copyOf(entry, index))
    const texts = files.map(({ filename, content }) => ({ name: filename, text: content }))
    const found = readTogether(EXAMPLE_SUITES.enhancement, texts, null, 'importDialog') ?? expect.fail(entry.category)
    // Comparing a second export with the first shows a loss anywhere in reading the files back,
    // without comparing the records themselves.
    expect(filesOf(readEnhancementSet(await createImportEntity(found.parsed, found.source.defs)))).toEqual(files)
  }
}, 20_000)

/** Returns a file without the blocks of another, and without empty lines. */
function without(text: string, added: string): string {
  // A block is removed only where its text occurs exactly, and only the first time. One that the
  // merge had altered would stay in the file and make the comparison fail.
  const blocks = listFileBlocks(added).map(({ start, end }) => added.slice(start, end))
  return blocks.reduce((rest, block) => rest.replace(block, ''), text).replace(/\n\s*(?=\n)/g, '')
}
