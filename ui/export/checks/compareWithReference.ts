/*
 * Compares a generated file with an example of the same kind and reports what the example has and
 * the file lacks. Both texts are searched with the same keywords, and the comparison then works on
 * the bodies of the blocks found. A missing generated block is an error that ends the comparison;
 * missing common fields are warnings. Powersets and incarnates get one further check each.
 */
import { collectBlockFieldNames, collectCaptures, findDefBlock } from './defProbes.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

const GROUP = 'Reference Compare'

/** Fields that nearly every definition of the game has. */
const REFERENCE_COMMON_FIELDS = new Set([
  'Name',
  'DisplayName',
  'DisplayHelp',
  'DisplayShortHelp',
  'PowerSets',
  'Powers',
  'PrimaryCategory',
  'SecondaryCategory',
])

/**
 * Content types that aren't listed here, `incarnate` among them, are looked up as `Power` blocks.
 */
const KEYWORDS: ReadonlyMap<string, readonly string[]> = new Map([
  ['powerset', ['PowerSet', 'Powerset']],
  ['archetype', ['ClassDef', 'Class', 'Archetype']],
  ['npc', ['NPCDef', 'NPC']],
])

/** Counts each power once, even when the block both lists and defines it. */
const countPowers = (block: string) =>
  new Set(collectCaptures(block, /^[^\S\r\n]*Powers?[^\S\n]+([^\s{]+)/gim).map(path => path.toLowerCase())).size

/**
 * Matches only where the word stands alone on its line, at any depth of nesting.
 */
const hasAttribMod = (text: string) => /^[^\S\r\n]*AttribMod\s*$/im.test(text)

function comparePowers(generated: string, reference: string): ValidationIssue[] {
  const count = countPowers(generated)
  const usual = countPowers(reference)
  if (count === 0) return [makeIssue('error', GROUP, 'Generated powerset has no Powers entries.')]
  // The gap counts in both directions: 12 powers against 7 give a warning, 11 against 7 don't. An
  // example without powers is no measure and gives none.
  return usual > 0 && Math.abs(count - usual) >= 5
    ? [
        makeIssue(
          'warning',
          GROUP,
          `Generated powerset has ${count} Powers entries vs ${usual} in the example that it resembles most.`,
        ),
      ]
    : []
}

interface ComparedTexts {
  generatedContent: string
  /** The example's own block, or a text that begins with it. */
  referenceContent: string
  contentType: string
}

/** Finds what a generated file lacks in comparison with an example of its kind. */
export function compareWithReference({
  generatedContent,
  referenceContent,
  contentType,
}: ComparedTexts): ValidationIssue[] {
  const keywords = KEYWORDS.get(contentType) ?? ['Power']
  const reference = findDefBlock(referenceContent, keywords)
  // Without a block in the example there is nothing to measure against, so even a generated file
  // without a block passes.
  if (!reference) return []
  const generated = findDefBlock(generatedContent, keywords)
  if (!generated)
    return [
      makeIssue(
        'error',
        GROUP,
        `Generated file does not contain a ${reference.blockName} block like the example that it resembles most.`,
      ),
    ]

  const present = collectBlockFieldNames(generated.body)
  // A field is reported only if this example has it and it is a common one, so peculiarities of
  // the example aren't demanded of the generated file.
  const missing = [...collectBlockFieldNames(reference.body)].filter(
    field => REFERENCE_COMMON_FIELDS.has(field) && !present.has(field),
  )
  return [
    ...(missing.length > 0
      ? [
          makeIssue(
            'warning',
            GROUP,
            `Compared to reference, generated content is missing common field(s): ${missing.join(', ')}.`,
          ),
        ]
      : []),
    ...(contentType === 'powerset' ? comparePowers(generated.body, reference.body) : []),
    ...(contentType === 'incarnate' && hasAttribMod(reference.body) && !hasAttribMod(generated.body)
      ? [
          makeIssue(
            'warning',
            GROUP,
            'The example that it resembles most uses AttribMod blocks, but generated file has none.',
          ),
        ]
      : []),
  ]
}
