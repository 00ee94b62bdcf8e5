import { toNumberOr } from '#ui/records/looseValue.ts'
import { newRecipe, RECIPE_KNOWN_FIELDS, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { scanLines, splitLine, unquote } from '../text/scanLines.ts'

const KNOWN: ReadonlySet<string> = new Set(RECIPE_KNOWN_FIELDS)

/** Every field of a record that is not a line of the file begins with a small letter, and so no such key becomes one. */
const isFileKey = (key: string) => /^[A-Z]/.test(key)

const HEADER = 'DetailRecipe '

/** Reads every `DetailRecipe` block. There are no blocks inside: the first closing brace ends it. */
export function parseRecipeDefs(text: string, sourceFile = ''): RecipeRecord[] {
  const found: RecipeRecord[] = []
  let recipe: RecipeRecord | undefined
  let fields: [key: string, value: string][] = []
  let isInside = false
  for (const line of scanLines(text)) {
    if (line.startsWith(HEADER)) {
      recipe = newRecipe(line.slice(HEADER.length).trim(), sourceFile)
      fields = []
      isInside = false
    } else if (line === '{') isInside = true
    else if (line === '}') {
      if (recipe) found.push({ ...Object.fromEntries(fields), ...recipe })
      recipe = undefined
      isInside = false
    } else if (recipe && isInside) {
      const { key, words, value } = splitLine(line)
      if (key === 'SalvageComponent') {
        const [amount, salvage = ''] = words
        recipe.SalvageComponents.push({ amount: toNumberOr(amount, 0) || 1, salvage })
        continue
      }
      if (isFileKey(key)) fields.push([key, unquote(value)])
      // These are written back as they stand, with their quotes.
      if (!KNOWN.has(key)) recipe.extraFields.push({ key, value })
    }
  }
  return found
}
