import type { SelectOption } from '#ui/kit/form/Select.tsx'
import { enhancementRewardPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { type EnhancementSet, shownSetName } from '#ui/records/enhancements/enhancementSet.ts'

/** Returns options for the enhancements in the user's own sets, by the names that recipes use for them. */
export const listEnhancementOptions = (sets: readonly EnhancementSet[]): SelectOption<string>[] =>
  sets.flatMap(set =>
    set.enhancements
      .filter(({ Name }) => Name)
      .map(enhancement => ({
        value: enhancementRewardPath(enhancement),
        label: `${enhancement.Name} (${shownSetName(set)})`,
      })),
  )
