import { newRecipe, RECIPE_KNOWN_FIELDS, type RecipeRecord } from '#ui/records/crafting/recipe.ts'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { scanLines, splitLine, unquote } from '../text/scanLines.ts'

/** What a reader makes of a line: the keys that it knows, and how it takes the quotes off a value. */
export interface RecipeReading {
  known: ReadonlySet<string>
  unquote: (value: string) => string
}

const READING: RecipeReading = { known: new Set(RECIPE_KNOWN_FIELDS), unquote }

/** Every field of a record that is not a line of the file begins with a small letter, and so no such key becomes one. */
const isFileKey = (key: string) => /^[A-Z]/.test(key)

const HEADER = /^DetailRecipe\s+(.*)$/

/** The game's own file that a fragment belongs into, as its first lines say. */
export function readSourceTemplate(text: string): string | undefined {
  const [, path = ''] = /^\/\/ Source template:(.*)$/im.exec(text) ?? []
  const name = fileNameOf(path).trim()
  return /.\.recipe$/i.test(name) ? name : undefined
}

export const parseRecipeDefs = (text: string, sourceFile = ''): RecipeRecord[] => readRecipes(text, sourceFile, READING)

/** Reads every `DetailRecipe` block that is closed: the lines of its own, not those of blocks inside. */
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
      // These are written back as they stand, with their quotes.
      if (!reading.known.has(key)) recipe.extraFields.push({ key, value })
    }
  }
  return found
}
