import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import type { RecipeRecord } from '#ui/records/crafting/recipe.ts'
import type { SalvageRecord } from '#ui/records/crafting/salvage.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Finding } from '#ui/records/finding.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { checkUniqueName } from '#ui/tools/check/nameRules.ts'
import { consumingRecipe, type TokenCurrency } from './tokenCurrency.ts'

/** All stored salvage and recipes. Their names are taken. */
export interface StoredParts {
  salvage: readonly (SalvageRecord & { id: string })[]
  recipes: readonly (RecipeRecord & { id: string })[]
}

/** The records that this page has last stored. */
export interface SavedParts {
  token?: StoredParts['salvage'][number] | undefined
  recipe?: StoredParts['recipes'][number] | undefined
}

const idUnder = (name: string, saved: { id: string; Name: string } | undefined) =>
  saved && isSameName(saved.Name, name) ? saved.id : undefined

/**
 * The ids of the records that a save replaces. A token with a new name is another currency, so it gets a new record and
 * a recipe of its own.
 */
export function savedIdsOf({ token, recipe }: TokenCurrency, saved: SavedParts) {
  const tokenId = idUnder(token.Name, saved.token)
  return { token: tokenId, recipe: tokenId && idUnder(recipe.Name, saved.recipe) }
}

interface Part {
  path: 'token' | 'recipe'
  kind: 'Salvage' | 'Recipe'
  record: SalvageRecord | RecipeRecord
  stored: readonly { id: string; Name: string }[]
  id: string | undefined
  unnamed: string
}

const partsOf = (
  currency: TokenCurrency,
  { salvage, recipes }: StoredParts,
  ids: ReturnType<typeof savedIdsOf>,
): readonly Part[] => [
  {
    path: 'token',
    kind: 'Salvage',
    record: currency.token,
    stored: salvage,
    id: ids.token,
    unnamed: 'Token currency internal name is required.',
  },
  ...(currency.createsRecipe
    ? ([
        {
          path: 'recipe',
          kind: 'Recipe',
          record: consumingRecipe(currency),
          stored: recipes,
          id: ids.recipe,
          unnamed: 'Recipe internal name is required.',
        },
      ] as const)
    : []),
]

function checkPart({ path, kind, record, stored, id: ownId, unnamed }: Part): Finding[] {
  const free = checkUniqueName(
    record.Name,
    stored.map(({ id, Name }) => ({ id, name: Name })),
    ownId,
  )
  const fault = record.Name ? !free.ok && free.error : unnamed
  const ofName: Finding[] = fault ? [{ severity: 'error', message: fault, field: 'Name' }] : []
  return [...ofName, ...validateEditorEntity(kind, record)].map(issue => ({
    ...issue,
    field: `${path}.${issue.field}`,
  }))
}

export interface CheckedCurrency {
  files: readonly ExportFile[]
  /** Their fields start with the part: "token.Name". */
  issues: readonly Finding[]
  /** Why the currency can't be stored: a name is missing, taken or invalid. */
  nameFault: string | undefined
}

/** Returns the files and the issues of both parts. */
export function checkTokenCurrency(
  currency: TokenCurrency,
  stored: StoredParts,
  saved: SavedParts = {},
): CheckedCurrency {
  const parts = partsOf(currency, stored, savedIdsOf(currency, saved))
  // A part without a name has no files, and its missing name is reported below.
  const made = parts.filter(({ record }) => record.Name).map(({ kind, record }) => inspectExport(kind, record))
  const found = parts.flatMap(checkPart)
  return {
    files: made.flatMap(({ files }) => files),
    // Warnings about the files are left out: this form lacks those fields, which are filled in on the pages of the
    // parts.
    issues: [...found, ...made.flatMap(({ summary }) => summary.errors)],
    nameFault: found.find(({ severity, field }) => severity === 'error' && field?.endsWith('.Name'))?.message,
  }
}
