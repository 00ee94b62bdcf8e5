import type { FormRow } from '#ui/kit/form/fieldRows.ts'
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import { MODIFIER_CONTROLS } from '#ui/tools/editor/modifierControls.ts'

/** The form rows for the usual lines of a modifier. Each has the name of its line in the file. */
export const MODIFIER_ROWS: readonly FormRow<IncarnateFields>[] = [
  {
    label: 'Name',
    ...MODIFIER_CONTROLS.Name,
    help: 'What the block is called.',
    examples: ['TempDamage', 'Ones'],
  },
  {
    label: 'Table',
    ...MODIFIER_CONTROLS.Table,
    help: 'The table by which Scale grows with the level of the character.',
    examples: ['Ranged_TempDamage', 'Ranged_Ones'],
  },
  {
    label: 'Aspect',
    ...MODIFIER_CONTROLS.Aspect,
    control: 'pick',
    help: 'What of the attribute changes: an absolute amount, its present value, or its strength.',
    examples: ['kAbs', 'kCur', 'kStr'],
  },
  {
    label: 'Attrib',
    ...MODIFIER_CONTROLS.Attrib,
    help: 'The game attribute that the block changes.',
    examples: ['kEnergy', 'kHitPoints', 'kRechargeTime'],
  },
  {
    label: 'Target',
    ...MODIFIER_CONTROLS.Target,
    help: 'Whom the block applies to.',
    examples: ['kTarget', 'kCaster'],
  },
  {
    label: 'Type',
    ...MODIFIER_CONTROLS.Type,
    control: 'pick',
    help: 'What Scale stands for.',
    examples: ['kMagnitude', 'kDuration', 'kConstant'],
  },
  {
    label: 'Scale',
    ...MODIFIER_CONTROLS.Scale,
    help: 'Primary strength scalar of the effect. Positive usually buffs/deals, negative usually debuffs/reduces.',
    examples: ['4', '0.25', '-0.2'],
  },
  {
    label: 'Magnitude',
    ...MODIFIER_CONTROLS.Magnitude,
    help: 'A second strength or rank, or the name of what the block sets off.',
    examples: ['1', '4', 'kChain_Induction'],
  },
  { label: 'Duration', ...MODIFIER_CONTROLS.Duration, help: 'Length in seconds.', examples: ['0', '10', '30'] },
  {
    label: 'Period',
    ...MODIFIER_CONTROLS.Period,
    help: 'Tick interval for repeating effects. 0 usually means a non-periodic single application.',
    examples: ['0', '1'],
  },
  {
    label: 'Chance',
    ...MODIFIER_CONTROLS.Chance,
    help: 'Proc/application chance from 0 to 1 for this block.',
    examples: ['1.00', '0.20', '0.25'],
  },
  {
    label: 'Delay',
    ...MODIFIER_CONTROLS.Delay,
    help: 'Seconds before the block applies.',
    examples: ['0', '1', '1.2'],
  },
  {
    label: 'AllowStrength',
    ...MODIFIER_CONTROLS.AllowStrength,
    control: 'pick',
    placeholder: 'kTrue / kFalse',
    help: 'Whether enhancements and buffs make the block stronger.',
    examples: ['kTrue', 'kFalse'],
  },
  {
    label: 'AllowResistance',
    ...MODIFIER_CONTROLS.AllowResistance,
    control: 'pick',
    placeholder: 'kTrue / kFalse',
    help: 'Whether the target can resist the block.',
    examples: ['kTrue', 'kFalse'],
  },
  {
    label: 'CancelOnMiss',
    ...MODIFIER_CONTROLS.CancelOnMiss,
    control: 'pick',
    placeholder: 'kFalse / kTrue',
    help: 'Whether a miss ends the block.',
    examples: ['kFalse', 'kTrue'],
  },
  {
    label: 'StackType',
    ...MODIFIER_CONTROLS.StackType,
    control: 'pick',
    help: 'What happens when the block meets another of its kind.',
    examples: ['kStack', 'kIgnore', 'kReplace'],
  },
  {
    label: 'Requires',
    ...MODIFIER_CONTROLS.Requires,
    placeholder: '@ToHitRoll @ToHit <',
    help: 'Optional condition expression that must evaluate true for this block to apply.',
    examples: ['@ToHitRoll @ToHit <', 'enttype target> critter eq'],
  },
]
