import { classMessages, classNameOf, classStemOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { baseClassOf } from '#ui/defs/archetypes/baseClass.ts'
import { type ArchetypeRecord, isVillainArchetype } from '#ui/records/archetypes/archetype.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { getArchetypeById, listArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { checkExpectedTexts } from '../stringTableLinkage.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'
import { validateClassDef } from './classDefRules.ts'
import { validateArchetypeStatOverrides } from './statOverrideRules.ts'

type Archetype = Loose<ArchetypeRecord>

const ARCHETYPE_ICON_PATTERN = /^(?:v_)?archetypeicon_\w+\.(?:tga|texture)$/i
/** As the Icon Studio names its files. */
const OWN_ICON_PATTERN = /^(?:(?:power)?icon|Inspiration)_[\w.-]+\.png$/

/** The game's list of hero or villain classes, in which the class has to be registered. */
const manifestOf = (archetype: Archetype) => (isVillainArchetype(archetype) ? 'villain_classes.def' : 'classes.def')

/** The files without which no archetype works: its class, its place in the game's list, and its texts. */
export const filesOfArchetype = (archetype: Archetype) => ({
  classDef: `${classStemOf(archetype)}.def`,
  includes: manifestOf(archetype).replace('.def', '_FRAGMENT.def'),
  strings: `Class_${classNameOf(archetype)}.ms`,
})

function checkIncludes({ filename, content }: ExportFile, archetype: Archetype): ValidationIssue[] {
  const include = `include defs/classes/${classStemOf(archetype)}.def`
  if (content.includes(include)) return []
  const message = `${manifestOf(archetype)} is missing ${include}`
  return [makeIssue('error', 'Archetype Includes', message, { fileName: filename })]
}

const checkStrings = (table: ExportFile, archetype: Archetype, files: readonly ExportFile[]) =>
  checkExpectedTexts(
    'Archetype string table',
    table,
    Object.values(classMessages(archetype)).map(({ key }) => key),
    files,
  )

/** Accepts the game's categories, and those that the class exports a file for because it has powersets there. */
function checkCategories(archetype: Archetype, files: readonly ExportFile[]): ValidationIssue[] {
  const stock = listArchetypes().flatMap(({ header }) => [header.PrimaryCategory, header.SecondaryCategory])
  const own = files.flatMap(({ content }) => /^PowerCategory\s+(\w+)/m.exec(content)?.[1] ?? [])
  const known = new Set([...stock, ...own].map(category => category?.toLowerCase()))
  return (['primaryCategory', 'secondaryCategory'] as const).flatMap(field => {
    const category = textOf(archetype[field]).trim()
    if (!category || known.has(category.toLowerCase())) return []
    const label = field === 'primaryCategory' ? 'PrimaryCategory' : 'SecondaryCategory'
    const message = `${label} "${category}" does not match any category in the reference index. This is fine for a brand-new custom category, but the archetype inherits no powersets unless a matching .categories file is exported.`
    return makeIssue('warning', 'Archetype Categories', message, { field })
  })
}

/** Checks the name of an icon. Without one, the icon gets a valid name from the archetype's own. */
function checkIcon(archetype: Archetype): ValidationIssue[] {
  const icon = textOf(archetype.icon).trim()
  if (!icon || ARCHETYPE_ICON_PATTERN.test(icon) || OWN_ICON_PATTERN.test(icon)) return []
  const message = `Icon "${icon}" does not follow the canonical archetypeicon_<n>.tga / v_archetypeicon_<n>.tga convention.`
  return [makeIssue('warning', 'Archetype Icon', message, { field: 'icon' })]
}

/** Checks that the files of an archetype exist, are complete and refer to one another. */
export function validateArchetypeBundle(archetype: Archetype, files: readonly ExportFile[]): ValidationIssue[] {
  const names = filesOfArchetype(archetype)
  const fileOf = (name: string) => files.find(({ filename }) => filename === name)
  const classDef = fileOf(names.classDef)
  const includes = fileOf(names.includes)
  const strings = fileOf(names.strings)
  return [
    ...Object.values(names)
      .filter(name => !fileOf(name))
      .map(name => ({ name, message: `Missing expected archetype export file "${name}".` }))
      .map(({ name, message }) => makeIssue('error', 'Archetype Structure', message, { fileName: name })),
    // Without a base class there are no tables, and two dozen errors would say what the missing base has said already.
    ...(classDef && baseClassOf(archetype, getArchetypeById)
      ? validateClassDef(classDef.content, classStemOf(archetype), classDef.filename)
      : []),
    ...(includes ? checkIncludes(includes, archetype) : []),
    ...(strings ? checkStrings(strings, archetype, files) : []),
    ...checkCategories(archetype, files),
    ...checkIcon(archetype),
    ...validateArchetypeStatOverrides(archetype),
  ]
}
