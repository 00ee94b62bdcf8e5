import { newRecipe, RECIPE_KNOWN_FIELDS, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { scanLines, splitLine, unquote } from '../text/scanLines.ts'

/** How lines are read: which keys are known, and how the quotes of a value are removed. */
export interface RecipeReading {
  known: ReadonlySet<string>
  unquote: (value: string) => string
}

const READING: RecipeReading = { known: new Set(RECIPE_KNOWN_FIELDS), unquote }

/** Whether a file may set this field of a record. Tessmark's own fields begin with a small letter. */
const isFileKey = (key: string) => /^[A-Z]/.test(key)

const HEADER = /^DetailRecipe\s+(.*)$/

/** The name of the stock file that a fragment is merged into, from the comment at its top. */
export function readSourceTemplate(text: string): string | undefined {
  const [, path = ''] = /^\/\/ Source template:(.*)$/im.exec(text) ?? []
  const name = fileNameOf(path).trim()
  return /.\.recipe$/i.test(name) ? name : undefined
}

export const parseRecipeDefs = (text: string, sourceFile = ''): RecipeRecord[] => readRecipes(text, sourceFile, READING)

/** Reads every closed `DetailRecipe` block, without the lines of blocks inside it. */
export function readRecipes(text: string, sourceFile: string, reading: RecipeReading): RecipeRecord[] {
  const found: RecipeRecord[] = []
  let recipe: RecipeRecord | undefined
  let fields: [key: string, value: string][] = []
  let depth = 0
  for (const line of scanLines(text)) {
    const [, title] = HEADER.exec(line) ?? []
    if (title) {
      recipe = newRecipe(unquote(title), sourceFile)
      fields = []
      depth = 0
    } else if (line === '{') depth++
    else if (line === '}') {
      if (--depth !== 0 || !recipe) continue
      found.push({ ...Object.fromEntries(fields), ...recipe })
      recipe = undefined
    } else if (recipe && depth === 1) {
      const { key, words, value } = splitLine(line)
      if (key === 'SalvageComponent') {
        const [amount, salvage = ''] = words
        recipe.SalvageComponents.push({ amount: toNumberOr(amount, 0) || 1, salvage })
        continue
      }
      if (isFileKey(key)) fields.push([key, reading.unquote(value)])
      // Unknown values keep their quotes, because they are written back unchanged.
      if (!reading.known.has(key)) recipe.extraFields.push({ key, value })
    }
  }
  return found
}
