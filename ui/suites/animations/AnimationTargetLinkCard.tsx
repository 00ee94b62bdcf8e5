import { Link2, Unlink } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { contentService } from '#ui/data/contentService.ts'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import {
  type AnimationLinkType,
  buildAnimationLinkName,
  buildAnimationLinkPatch,
  NEW_POWER_OPTION,
  NO_LINK_OPTION,
} from '#ui/records/animations/animationLink.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { LinkedTo } from './LinkedTo.tsx'

const LINK_TYPES = [
  { value: 'none', label: 'None (standalone)' },
  { value: 'powerset', label: 'Powerset' },
  { value: 'archetype', label: 'Archetype' },
] as const

interface Choices {
  linkType: AnimationLinkType
  ownerId: string
  /** The name of one of the powerset's powers, or that of one to come. */
  power: string
  newPower: string
}

const NONE: Choices = { linkType: 'none', ownerId: '', power: '', newPower: '' }

function choicesOf(animation: AnimationRecord, wanted: string | null): Choices {
  const { linkedPowersetId, linkedArchetypeId, linkedPowerName = '' } = animation
  const power = { power: linkedPowerName, newPower: linkedPowerName }
  if (linkedPowersetId) return { linkType: 'powerset', ownerId: linkedPowersetId, ...power }
  if (linkedArchetypeId) return { linkType: 'archetype', ownerId: linkedArchetypeId, ...power }
  return { ...NONE, linkType: LINK_TYPES.find(({ value }) => value === wanted)?.value ?? 'none' }
}

const isSame = (patch: Partial<AnimationRecord>, record: AnimationRecord) =>
  Object.entries(patch).every(([field, value]) => (fieldsOf(record)[field] ?? '') === value)

/** Points an animation at a power of the user's own. */
export function AnimationTargetLinkCard({ record, onChange }: OwnRowProps<AnimationRecord>) {
  const [query] = useSearchParams()
  const { linkedPowersetId = '', linkedArchetypeId = '' } = record
  return (
    <TargetChoices
      // A link from elsewhere, such as a preset's, brings its own choices.
      key={linkedPowersetId + linkedArchetypeId}
      record={record}
      first={choicesOf(record, query.get('linkTarget'))}
      onChange={onChange}
    />
  )
}

type TargetChoicesProps = Pick<OwnRowProps<AnimationRecord>, 'record' | 'onChange'> & { first: Choices }

function TargetChoices({ record, first, onChange }: TargetChoicesProps) {
  const [choices, setChoices] = useState(first)
  const { linkType, ownerId, power, newPower } = choices
  const choose = (part: Partial<Choices>) => setChoices(now => ({ ...now, ...part }))
  const powersets = useMyRecords('powersets', contentService.getMyPowersets)
  const archetypes = useMyRecords('archetypes', contentService.getMyArchetypes)

  const powerset = linkType === 'powerset' ? powersets.find(({ id }) => id === ownerId) : undefined
  const known = powerset?.powers.find(one => power && (one.name === power || nameOf(one) === power))
  const isNew = Boolean(power) && !known
  const target = {
    linkType,
    owner: powerset ?? archetypes.find(({ id }) => linkType === 'archetype' && id === ownerId),
    powerName: known ? nameOf(known) : newPower,
  }
  const patch = buildAnimationLinkPatch(record, target)
  const isLinked = Boolean(record.linkedPowersetId || record.linkedArchetypeId)

  return (
    <div className="col-span-full grid gap-4">
      {isLinked && (
        <p>
          Linked to: <LinkedTo animation={record} />
        </p>
      )}
      <div className="form-grid">
        <Field label="Link type">
          <Select value={linkType} options={LINK_TYPES} onChange={type => setChoices({ ...NONE, linkType: type })} />
        </Field>
        {linkType !== 'none' && (
          <OwnerField
            label={linkType === 'powerset' ? 'Custom powerset' : 'Custom archetype'}
            noneYet={
              linkType === 'powerset'
                ? 'No custom powersets yet. Create one in the Powerset suite first.'
                : 'No custom archetypes yet. Create one in the Archetype suite first.'
            }
            records={linkType === 'powerset' ? powersets : archetypes}
            value={ownerId}
            onChange={id => setChoices({ ...NONE, linkType, ownerId: id })}
          />
        )}
        {powerset && (
          <Field label="Power">
            <Select
              value={isNew ? NEW_POWER_OPTION : (known?.name ?? NO_LINK_OPTION)}
              options={[
                { value: NO_LINK_OPTION, label: 'Pick or add…' },
                ...powerset.powers.map(one => ({ value: one.name, label: nameOf(one) })),
                { value: NEW_POWER_OPTION, label: '+ New power…' },
              ]}
              onChange={value => choose({ power: value === NO_LINK_OPTION ? '' : value, newPower: '' })}
            />
          </Field>
        )}
        {powerset && isNew && (
          <Field
            label="New power name"
            note="A power that the powerset doesn't have yet: add it there under the same name."
          >
            <Input placeholder="e.g. Prism Shot" value={newPower} onChange={name => choose({ newPower: name })} />
          </Field>
        )}
        {linkType === 'archetype' && ownerId && (
          <Field label="Power name">
            <Input placeholder="e.g. Quantum Burst" value={newPower} onChange={name => choose({ newPower: name })} />
          </Field>
        )}
      </div>
      <div className="flex flex-wrap items-center justify-between gap-3 text-sm text-muted">
        <p>{suggestionOf(target, Boolean(patch))}</p>
        <Button
          disabled={!patch || isSame(patch, record)}
          onClick={() => onChange(now => ({ ...now, ...buildAnimationLinkPatch(now, target) }))}
        >
          {linkType === 'none' ? <Unlink aria-hidden /> : <Link2 aria-hidden />}
          {linkType === 'none' ? 'Unlink' : 'Apply link'}
        </Button>
      </div>
    </div>
  )
}

function suggestionOf(
  { linkType, owner, powerName }: Parameters<typeof buildAnimationLinkPatch>[1],
  isComplete: boolean,
): string {
  if (linkType === 'none') return 'No link — animation stays standalone.'
  if (!isComplete) return 'Pick a target and power to see the suggested filename.'
  const name = buildAnimationLinkName({ linkType, [linkType]: owner?.name, powerName })
  return `Suggested filename: ${name ? `${name}.pfx` : '(none)'}`
}

interface OwnerFieldProps {
  label: string
  noneYet: string
  records: readonly { id: string }[]
  value: string
  onChange: (id: string) => void
}

const OwnerField = ({ label, noneYet, records, value, onChange }: OwnerFieldProps) => (
  <Field label={label} note={records.length === 0 && noneYet}>
    <Select
      value={value || NO_LINK_OPTION}
      options={[
        { value: NO_LINK_OPTION, label: 'Pick one…' },
        ...records.map(record => ({ value: record.id, label: nameOf(record) || record.id })),
      ]}
      onChange={id => onChange(id === NO_LINK_OPTION ? '' : id)}
    />
  </Field>
)
