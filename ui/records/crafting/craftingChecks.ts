import { checkDisplayTexts } from '../checks/displayTexts.ts'
import { type EditorValidationIssue, error, type Fields, warning } from '../checks/editorCheck.ts'
import { validateInternalName } from '../checks/internalName.ts'
import { fieldsOf, textOf } from '../looseValue.ts'
import { hasImportedName } from '../nameInFiles.ts'
import { RECIPE_KNOWN_FIELDS } from './recipe.ts'
import { SALVAGE_KNOWN_FIELDS } from './salvage.ts'

/** Checks the internal name. A missing one is reported by the save and the export, each in its own words. */
function checkName(record: Fields): EditorValidationIssue[] {
  const name = textOf(record.Name)
  const rule = name && !hasImportedName(record, 'Name') ? validateInternalName(name) : { ok: true as const }
  return rule.ok ? [] : [error('Name', rule.error)]
}

/** Checks the texts for players. They are in quotes in the file, and its readers know no escapes. */
function checkTexts(record: Fields, written: readonly string[]): EditorValidationIssue[] {
  const texts = written.filter(field => field.startsWith('Display'))
  return [
    ...texts
      .filter(field => textOf(record[field]).includes('"'))
      .map(field => error(field, "A double quote ends the text early in the server's file. Use single quotes.")),
    ...checkDisplayTexts(record, texts),
  ]
}

/** The number fields of salvage and recipes. */
const AMOUNTS: readonly string[] = [
  'MaxInventoryAmount',
  'SellAmount',
  'Level',
  'MaxInvAmount',
  'NumUses',
  'CreationCost',
  'SellToVendor',
  'BuyFromVendor',
]

/** Checks the numbers, which are typed as text: the server would read "1,000" as 1. */
const checkAmounts = (record: Fields, written: readonly string[]): EditorValidationIssue[] =>
  written
    .filter(field => AMOUNTS.includes(field) && !/^(?:-?\d+(?:\.\d+)?)?$/.test(textOf(record[field]).trim()))
    .map(field => warning(field, `The server reads "${textOf(record[field])}" as a number: write digits only.`))

export const checkSalvage = (salvage: Fields): EditorValidationIssue[] => [
  ...checkName(salvage),
  ...checkTexts(salvage, SALVAGE_KNOWN_FIELDS),
  ...checkAmounts(salvage, SALVAGE_KNOWN_FIELDS),
]

export function checkRecipe(recipe: Fields): EditorValidationIssue[] {
  const components: unknown[] = Array.isArray(recipe.SalvageComponents) ? recipe.SalvageComponents : []
  return [
    ...checkName(recipe),
    ...checkTexts(recipe, RECIPE_KNOWN_FIELDS),
    ...checkAmounts(recipe, RECIPE_KNOWN_FIELDS),
    ...components.flatMap((component, index) =>
      textOf(fieldsOf(component).salvage)
        ? []
        : warning(`SalvageComponents[${index}].salvage`, `Salvage component ${index + 1} names no salvage.`),
    ),
  ]
}
