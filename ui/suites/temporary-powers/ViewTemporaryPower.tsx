/*
 * Sets up the page that shows a saved temporary power: a table of labelled facts, each worked out
 * from the record by a small function, which VIEW hands to the shared RecordView with the texts
 * for the library. A function returns undefined where there is nothing to tell, or a phrase such
 * as Unlimited where the lack itself means something.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'

/**
 * Null, 0 and negative numbers give undefined, so a caller can put its own phrase behind ??. A
 * duration of 30 becomes 30s, and one of 0 becomes Until used.
 */
const whenAbove0 = (value: number | null, unit = '') => (value && value > 0 ? `${value}${unit}` : undefined)

const DETAILS: readonly FactRow<TemporaryPower>[] = [
  ['Internal Name', power => <code>{power.name}</code>],
  ['Effect Type', power => power.effectType],
  ['Description', power => power.description || 'No description'],
  ['Level', power => power.level],
  ['Duration', power => whenAbove0(power.duration, 's') ?? 'Until used'],
  ['Charges', power => whenAbove0(power.charges) ?? 'Unlimited'],
  ['Range', power => whenAbove0(power.range, ' ft')],
  ['Recharge', power => whenAbove0(power.rechargeTime, 's')],
  ['Endurance', power => whenAbove0(power.enduranceCost)],
  ['Stats & Effects', power => power.stats || undefined],
  // Only records from older files have the next two fields.
  ['Target Type', power => ('targetType' in power ? String(power.targetType) : undefined)],
  ['Accuracy', power => ('targetType' in power ? power.accuracy || undefined : undefined)],
  ['Radius', power => whenAbove0(power.radius, ' feet')],
  [
    'Max Targets',
    power => ('maxTargets' in power && Number(power.maxTargets) > 1 ? String(power.maxTargets) : undefined),
  ],
  ['Damage Type', power => power.damageType || undefined],
  ['Damage Scale', power => whenAbove0(power.damage)],
  ['Icon', power => (power.icon ? <code>{power.icon}</code> : undefined)],
  ['Visual Effects', visualEffects],
]

/**
 * Has to stay a function declaration: DETAILS names it further up while the module loads, when a
 * const would not exist yet.
 */
function visualEffects({ animation, color, style }: TemporaryPower) {
  // Empty values drop out before the lines are joined, so a power with nothing but a red color
  // gives the single line Color: Red.
  const lines = Object.entries({ Animation: animation, Color: color, Style: style }).filter(([, value]) => value)
  return lines.length > 0 ? lines.map(([label, value]) => `${label}: ${value}`).join('\n') : undefined
}

const VIEW: ViewSuite<'TemporaryPower'> = {
  kind: 'TemporaryPower',
  library: {
    subtitle: 'Your saved temporary powers: limited-use abilities that players pick up on their way.',
    emptyText:
      'Create your first temporary power — a device with charges like the EMP Glove — with the step-by-step wizard.',
    wizard: 'temporaryPowers',
    badges: power => [power.effectType],
  },
  detailsTitle: 'Power Details',
  details: DETAILS,
}

export const ViewTemporaryPower = () => <RecordView suite={VIEW} />
