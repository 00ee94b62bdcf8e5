/*
 * Draws three sections for the card of an enhancement: its schema support, its archetype set and
 * its Hami-O state. Each reads an analysis that comes with the enhancement and returns null when
 * it has nothing to show, so a caller needs no check of its own. The first two just display;
 * HamiSection also changes the enhancement through the editor's operations.
 */
import { applyHamiTemplate, type HamiFamily } from '#ui/defs/enhancements/hamiSupport.ts'
import { Button } from '#ui/kit/Button.tsx'
import { EMERALD, INDIGO } from '../Badges.tsx'
import { CardSection } from './CardSection.tsx'
import type { EnhancementPartProps } from './enhancementPart.ts'

/** Shows how far the program understands the enhancement. */
export function SchemaSection({ enhancement: { SchemaSupport } }: EnhancementPartProps) {
  const { level, reasons, hasUnknownTopLevelFields, hasUnknownProcFields } = SchemaSupport
  // The reasons decide whether the section appears, and the level merely sets a badge. The reasons
  // are also the keys of the paragraphs, so they need to differ from each other.
  if (reasons.length === 0) return null
  return (
    <CardSection
      title="Schema Support Status"
      badges={[
        { text: level, variant: level === 'unsupported_blocking' ? 'error' : 'default' },
        hasUnknownTopLevelFields && { text: 'unknown top-level fields' },
        hasUnknownProcFields && { text: 'unknown proc fields' },
      ]}
    >
      {reasons.map(reason => (
        <p key={reason} className="text-sm">
          {reason}
        </p>
      ))}
    </CardSection>
  )
}

export function ArchetypeSection({ enhancement: { ArchetypeSupport } }: EnhancementPartProps) {
  const { isArchetypeSet, archetypeFamily, slotRequiresArchetypeConstraint } = ArchetypeSupport
  if (!isArchetypeSet) return null
  return (
    <CardSection
      title="Archetype Specialization"
      badges={[
        { text: `AT ${archetypeFamily ?? 'family'}`, hue: INDIGO },
        { text: slotRequiresArchetypeConstraint ? 'SlotRequires constrained' : 'SlotRequires unconstrained' },
      ]}
    >
      <p className="text-sm text-muted">
        Archetype set behavior is reference-derived. Unsupported/exotic AT schema remains read-only or blocked by schema
        validation.
      </p>
    </CardSection>
  )
}

const TEMPLATES: readonly (readonly [family: HamiFamily, label: string])[] = [
  ['hamidon', 'Apply Hamidon Template'],
  ['synthetic_hamidon', 'Apply Synthetic Hamidon'],
  ['hydra', 'Apply Hydra Template'],
]

export function HamiSection({ enhancement, index, operations }: EnhancementPartProps) {
  // The name test also lets in an enhancement that the analysis does not count as specialized, so
  // that a template can still be applied to it. The test minds case: "Synthetic_Hamidon" passes,
  // "hydra" does not. Without a family the badge reads "Hami-O detected".
  const { isHamiSpecialized, family, hasHamidonBoostFlag } = enhancement.HamiSupport
  if (!isHamiSpecialized && !/Hamidon|Hydra/.test(enhancement.Name)) return null
  const apply = (wanted: HamiFamily) => {
    // The name is split off because it has its own operation, while the other fields are merged
    // over the current enhancement. Spreading Name along with them would change it without going
    // through renameEnhancement. Both calls find the enhancement by the same index.
    const { Name, ...fields } = applyHamiTemplate(enhancement, wanted)
    operations.changerOf(index)(now => ({ ...now, ...fields }))
    operations.renameEnhancement(index, Name)
  }
  return (
    <CardSection
      title="Hami-O Specialization"
      badges={[
        { text: `Hami-O ${family ?? 'detected'}`, hue: EMERALD },
        { text: hasHamidonBoostFlag ? 'kHamidon_Boost present' : 'kHamidon_Boost missing' },
      ]}
    >
      <div className="tm-row">
        {TEMPLATES.map(([wanted, label]) => (
          <Button key={wanted} size="small" onClick={() => apply(wanted)}>
            {label}
          </Button>
        ))}
      </div>
      <p className="text-sm text-muted">
        Hami-O templates are reference-derived from Boosts.Hamidon_*, Boosts.Synthetic_Hamidon_*, and Boosts.Hydra_*
        power families.
      </p>
    </CardSection>
  )
}
