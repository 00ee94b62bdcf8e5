import type { FormRow } from '#ui/kit/form/fieldRows.ts'
import {
  ATTRIB_MOD_ASPECTS,
  ATTRIB_MOD_STACK_TYPES,
  ATTRIB_MOD_TARGETS,
  ATTRIB_MOD_TYPES,
} from '#ui/records/attribModEnumerations.ts'
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import { listAttribNames, listModTables } from '#ui/reference/attribNames.ts'

const number = { control: 'number', step: 0.01, emptyAs: null } as const
const YES_OR_NO = ['kTrue', 'kFalse']

/** The form rows for the usual lines of a modifier. Each has the name of its line in the file. */
export const MODIFIER_ROWS: readonly FormRow<IncarnateFields>[] = [
  {
    label: 'Name',
    field: 'Name',
    control: 'text',
    help: 'What the block is called.',
    examples: ['TempDamage', 'Ones'],
  },
  {
    label: 'Table',
    field: 'Table',
    control: 'pick',
    options: listModTables,
    help: 'The table by which Scale grows with the level of the character.',
    examples: ['Ranged_TempDamage', 'Ranged_Ones'],
  },
  {
    label: 'Aspect',
    field: 'Aspect',
    control: 'pick',
    options: ATTRIB_MOD_ASPECTS,
    help: 'What of the attribute changes: an absolute amount, its present value, or its strength.',
    examples: ['kAbs', 'kCur', 'kStr'],
  },
  {
    label: 'Attrib',
    field: 'Attrib',
    control: 'pick',
    options: listAttribNames,
    help: 'The game attribute that the block changes.',
    examples: ['kEnergy', 'kHitPoints', 'kRechargeTime'],
  },
  {
    label: 'Target',
    field: 'Target',
    control: 'pick',
    options: ATTRIB_MOD_TARGETS,
    help: 'Whom the block applies to.',
    examples: ['kTarget', 'kCaster'],
  },
  {
    label: 'Type',
    field: 'Type',
    control: 'pick',
    options: ATTRIB_MOD_TYPES,
    help: 'What Scale stands for.',
    examples: ['kMagnitude', 'kDuration', 'kConstant'],
  },
  {
    label: 'Scale',
    field: 'Scale',
    ...number,
    help: 'Primary strength scalar of the effect. Positive usually buffs/deals, negative usually debuffs/reduces.',
    examples: ['4', '0.25', '-0.2'],
  },
  {
    label: 'Magnitude',
    field: 'Magnitude',
    control: 'text',
    help: 'A second strength or rank, or the name of what the block sets off.',
    examples: ['1', '4', 'kChain_Induction'],
  },
  { label: 'Duration', field: 'Duration', ...number, help: 'Length in seconds.', examples: ['0', '10', '30'] },
  {
    label: 'Period',
    field: 'Period',
    ...number,
    help: 'Tick interval for repeating effects. 0 usually means a non-periodic single application.',
    examples: ['0', '1'],
  },
  {
    label: 'Chance',
    field: 'Chance',
    ...number,
    help: 'Proc/application chance from 0 to 1 for this block.',
    examples: ['1.00', '0.20', '0.25'],
  },
  {
    label: 'Delay',
    field: 'Delay',
    ...number,
    help: 'Seconds before the block applies.',
    examples: ['0', '1', '1.2'],
  },
  {
    label: 'AllowStrength',
    field: 'AllowStrength',
    control: 'pick',
    options: YES_OR_NO,
    placeholder: 'kTrue / kFalse',
    help: 'Whether enhancements and buffs make the block stronger.',
    examples: ['kTrue', 'kFalse'],
  },
  {
    label: 'AllowResistance',
    field: 'AllowResistance',
    control: 'pick',
    options: YES_OR_NO,
    placeholder: 'kTrue / kFalse',
    help: 'Whether the target can resist the block.',
    examples: ['kTrue', 'kFalse'],
  },
  {
    label: 'CancelOnMiss',
    field: 'CancelOnMiss',
    control: 'pick',
    options: YES_OR_NO,
    placeholder: 'kFalse / kTrue',
    help: 'Whether a miss ends the block.',
    examples: ['kFalse', 'kTrue'],
  },
  {
    label: 'StackType',
    field: 'StackType',
    control: 'pick',
    options: ATTRIB_MOD_STACK_TYPES,
    help: 'What happens when the block meets another of its kind.',
    examples: ['kStack', 'kIgnore', 'kReplace'],
  },
  {
    label: 'Requires',
    field: 'Requires',
    control: 'text',
    wide: true,
    placeholder: '@ToHitRoll @ToHit <',
    help: 'Optional condition expression that must evaluate true for this block to apply.',
    examples: ['@ToHitRoll @ToHit <', 'enttype target> critter eq'],
  },
]
