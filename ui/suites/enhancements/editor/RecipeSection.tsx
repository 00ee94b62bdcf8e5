/*
 * Shows how an enhancement is tied to recipes, in one of three forms. One that stock recipes
 * already make gets a single badge. One without any link gets a "no recipe" badge, or nothing if a
 * recipe of the user's makes it. The others get the full section, with a checkbox that turns
 * generated recipes on or off.
 */
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { counted } from '#ui/kit/counted.ts'
import { Checkbox } from '#ui/kit/form/Checkbox.tsx'
import { CardSection } from './CardSection.tsx'
import type { EnhancementPartProps } from './enhancementPart.ts'

/** The recipes that make the enhancement. */
export function RecipeSection({ enhancement, index, operations }: EnhancementPartProps) {
  const { hasRecipeLinkage, isMade, enabled, editable, templates, rewardPath, referenceRewardPath, unsupportedReason } =
    enhancement.RecipeLinkage
  // Stands before the early returns because React needs the same hooks to run in the same order on
  // every render.
  const ownRecipes = useMyRecords('Recipe')
  // Checked first, so an enhancement that is already made never shows the checkbox, whatever the
  // other flags say.
  if (isMade) {
    const badge = { text: `made by ${counted(templates.length, 'stock recipe')}` }
    return <CardSection title="Recipe / Invention Linkage" badges={[badge]} />
  }
  // All three must be absent. A link that is turned on therefore keeps the full section, even if
  // no template source is known.
  if (!hasRecipeLinkage && !referenceRewardPath && !enabled) {
    // Looks for a recipe of the user's whose reward is this very enhancement. One match is enough
    // to make the "no recipe" badge wrong, so the section is left out.
    const isMadeByOwn = ownRecipes.some(({ EnhancementReward }) => EnhancementReward === rewardPath)
    return isMadeByOwn ? null : <CardSection title="Recipe / Invention Linkage" badges={[{ text: 'no recipe' }]} />
  }
  // The checkbox below shows "enabled" from the analysis but writes "wantsRecipes", the user's
  // wish. The linkage itself is not edited here.
  return (
    <CardSection
      title="Recipe / Invention Linkage"
      badges={[
        enabled ? { text: 'linked', variant: 'active' } : { text: 'not linked' },
        { text: 'crafted-only' },
        templates.length > 0 && { text: `${templates.length} template recipe(s)` },
        unsupportedReason !== null && { text: 'unsupported linkage', variant: 'error' },
      ]}
    >
      {referenceRewardPath && (
        <p className="text-sm wrap-anywhere">Inherited recipe template source: {referenceRewardPath}</p>
      )}
      {unsupportedReason && <p className="text-sm text-danger">{unsupportedReason}</p>}
      {/* Shown also when recipes are no longer possible, so that the user can turn them off. */}
      {(editable || enabled) && (
        <Checkbox
          label="Generate recipe linkage fragments for this crafted enhancement"
          checked={enabled}
          onChange={wantsRecipes => operations.changerOf(index)(now => ({ ...now, wantsRecipes }))}
        />
      )}
      {!editable && !unsupportedReason && (
        <p className="text-sm">No recipe templates discovered for this enhancement in local reference-data.</p>
      )}
      <p className="text-sm text-muted">
        Crafted enhancements can link to invention recipes. Attuned variants are treated as non-recipe outputs in the
        discovered local schema.
      </p>
    </CardSection>
  )
}
