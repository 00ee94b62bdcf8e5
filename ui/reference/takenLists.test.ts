/*
 * Runs the reference modules against a stubbed server. The fetch stub serves the lists in TAKEN,
 * and the bridge stub serves one file of powersets. The tests import the modules themselves, after
 * beforeAll has put both stubs in place. The last test stubs fetch anew, so a test that needs
 * these lists has to stand before it.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import catalog from '#src/reference-data/archetypeCatalog.json'
import examples from '#src/reference-data/library/starterExamples.json'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'

/**
 * The default is evaluated when the filter finds nothing, so missing reference data stops the
 * tests here with a clear message.
 */
const [blaster = expect.fail('no class')] = catalog.filter(({ id }) => id === 'PC_Blaster')
const [example = expect.fail('no example')] = examples.filter(({ workflowType }) => workflowType === 'powerset')
/**
 * The first set is of another category and must not turn up for the class. The second writes its
 * category in small letters, unlike the class, so finding it needs a comparison without letter
 * case.
 */
const OWN_SETS = 'PowerSet Pool.Leap\n{\n}\nPowerSet blaster_ranged.Ice\n{\n\tName "Ice"\n}\n'

/** What was taken of a server with one class and one file of powersets. */
const TAKEN = {
  classes: [{ ...blaster, isStandIn: undefined, displayName: 'Gunner' }],
  starterExamples: [{ ...example, title: 'Own set' }],
  powerPaths: [{ path: 'Blaster_Ranged.Ice.Chill', file: 'MyServer.powers' }],
}

// The modules look for taken lists when they are loaded.
beforeAll(() => {
  vi.stubGlobal('fetch', async (address: string) => {
    // For "/src/reference-data/taken/classes.json" this finds the classes. A list that TAKEN
    // lacks, such as animations, gives undefined and so status 404.
    const list = Object.entries(TAKEN).find(([name]) => address === `/src/reference-data/taken/${name}.json`)?.[1]
    return new Response(JSON.stringify(list), { status: list ? 200 : 404 })
  })
  vi.stubGlobal('tessmarkBridge', {
    serverContent: {
      listCanonicalPowersetFiles: async () => ({ ok: true, fileNames: ['MyServer.powersets'] }),
      readCanonicalFile: async () => ({ ok: true, text: OWN_SETS }),
    },
  })
})

test('the classes that a server lacks stay made up, and archetypes based on them can be exported', async () => {
  const { getArchetypeById, listArchetypes, loadArchetypeCatalog } = await import('./archetypeCatalog.ts')
  const { serializeArchetypeClassDef } = await import('#ui/defs/archetypes/archetypeFiles.ts')
  await loadArchetypeCatalog()
  // An unchanged length shows that the server's class took the place of its made-up counterpart
  // and was not added beside it.
  expect(listArchetypes()).toHaveLength(catalog.length)
  expect(listArchetypes().filter(({ isStandIn }) => !isStandIn)).toMatchObject([{ displayName: 'Gunner' }])
  // TAKEN has no PC_Tanker, so this export has to draw on the made-up class.
  const archetype = { ...newArchetype('Guard'), baseArchetypeId: 'PC_Tanker' }
  expect(serializeArchetypeClassDef(archetype, getArchetypeById).content).toContain('AttribMaxTable')
})

test('examples of a server replace the made-up ones of their kind', async () => {
  const { getStarterExampleByEntryId, listStarterExamples, loadStarterExamples } =
    await import('./library/starterExamples.ts')
  await loadStarterExamples()
  expect(listStarterExamples({ workflowType: 'powerset' })).toMatchObject([{ title: 'Own set' }])
  expect(listStarterExamples({ workflowType: 'npc' })).toHaveLength(
    examples.filter(({ workflowType }) => workflowType === 'npc').length,
  )
  // The Reference Library still has the files of the others.
  for (const { entryId } of examples) expect(getStarterExampleByEntryId(entryId)).toBeDefined()
})

test("a class's powersets are found by their category, whatever their file is called", async () => {
  const { loadArchetypeCatalog } = await import('./archetypeCatalog.ts')
  const { listReferencePowersets, loadReferencePowerset } = await import('./powersets/referencePowersets.ts')
  await loadArchetypeCatalog()
  expect(await listReferencePowersets('Gunner', 'Primary')).toEqual(['blaster_ranged.Ice'])
  expect(await loadReferencePowerset('Gunner', 'Primary')).toMatchObject({ name: 'Ice', category: 'Blaster_RANGED' })
  // The server has no sets for the made-up classes.
  expect(await listReferencePowersets('Tanker', 'Primary')).toHaveLength(1)
})

test('a list that a power cut has damaged can be taken again', async () => {
  const { loadTaken } = await import('./takenLists.ts')
  // The status is 200 here, so the list counts as present, and it is JSON.parse that fails on the
  // two null characters.
  vi.stubGlobal('fetch', async () => new Response('\0\0'))
  await expect(loadTaken('classes')).rejects.toThrow(`Press "Use my server's definitions"`)
})
