/*
 * Chooses the starter examples that fit a search text, a content type and the player switch, and
 * sorts them by rank. One table of types feeds both the select on the page and the collection of
 * examples here, so the two can't drift apart.
 */
import { collator } from '#ui/records/collation.ts'
import type { ExampleContentType, ReferenceExample } from '#ui/reference/examples/exampleRecord.ts'
import { getReferenceExampleTemplates } from '#ui/reference/library/exampleTemplates.ts'
import { searchTextOf, textMatcher } from '#ui/reference/library/textMatch.ts'

type TypeChoice = ExampleContentType | 'all'

/**
 * A type that is absent from this table is not collected at all, not even under 'all'.
 */
export const STARTER_CONTENT_TYPE_OPTIONS: readonly { value: TypeChoice; label: string }[] = [
  { value: 'all', label: 'All Types' },
  { value: 'powerset', label: 'Powersets' },
  { value: 'archetype', label: 'Archetypes' },
  { value: 'incarnate', label: 'Incarnates' },
  { value: 'temporary', label: 'Temporary Powers' },
  { value: 'inherent', label: 'Inherent Powers' },
  { value: 'animation', label: 'Animations / PFX' },
  { value: 'npc', label: 'NPCs' },
]

export interface ExampleFilters {
  search: string
  contentType: TypeChoice
  playersOnly: boolean
}

/** An NPC is never for players, even if its data says otherwise. */
const isForPlayers = ({ contentType, data }: ReferenceExample) =>
  contentType !== 'npc' && data.isPlayerUsable && !data.isNpcOnly

/** Returns the matching examples, the best ones first. */
export function filterExamples({ search, contentType, playersOnly }: ExampleFilters): ReferenceExample[] {
  const matches = textMatcher(search)
  // The entry 'all' is dropped because it is a choice, not a content type. So 'all' asks for the
  // seven real types, and 'npc' asks for one.
  const asked = STARTER_CONTENT_TYPE_OPTIONS.filter(
    ({ value }) => value !== 'all' && (contentType === 'all' || value === contentType),
  )
  // A higher `rankScore` comes first: for 5 and 9 the difference is 9 - 5 = 4, which puts 9 ahead.
  // Equal ranks give 0, and then the name decides.
  return asked
    .flatMap(({ value }) => getReferenceExampleTemplates(value))
    .filter(
      example =>
        (!playersOnly || isForPlayers(example)) &&
        matches(
          searchTextOf(
            example.name,
            example.description,
            example.filePath,
            example.data.subtitle,
            example.data.starterLabel,
            example.data.previewSummary,
          ),
        ),
    )
    .toSorted((one, other) => other.data.rankScore - one.data.rankScore || collator.compare(one.name, other.name))
}
