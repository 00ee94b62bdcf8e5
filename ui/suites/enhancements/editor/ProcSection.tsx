/*
 * Lets the user turn procs on or off for an enhancement and edit the values of its proc blocks.
 * Procs are entries in the AttribMods list, which can hold other entries as well. What is shown
 * depends on three flags from the analysis: whether the enhancement has procs, whether its
 * category supports them, and whether they can be edited. Changes are functions from the current
 * enhancement to a new one, passed to the editor's operations.
 */
import { unknownModKeys } from '#ui/defs/enhancements/enhancementPowerText.ts'
import { createDefaultProc, isProcBlock } from '#ui/defs/enhancements/procSupport.ts'
import { Checkbox } from '#ui/kit/form/Checkbox.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { NumberInput } from '#ui/kit/form/NumberInput.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { EnhancementAttribMod } from '#ui/records/enhancements/enhancementDraft.ts'
import { CardSection } from './CardSection.tsx'
import type { EnhancementPartProps } from './enhancementPart.ts'

/** The procs of an enhancement: effects that happen by chance. */
export function ProcSection({ enhancement, index, operations }: EnhancementPartProps) {
  const { ProcSupport, AttribMods } = enhancement
  const { hasProcSupport, categoryProcSupport, editable } = ProcSupport
  // Takes a function instead of a finished record, so an update starts from the enhancement as it
  // is at that moment and not from the one last rendered.
  const change = operations.changerOf(index)
  // Turning procs on appends one default block. Turning them off drops all proc blocks, along with
  // the values entered in them, and leaves the other entries as they are.
  const toggle = (isWanted: boolean) =>
    change(now => ({
      ...now,
      AttribMods: isWanted
        ? [...now.AttribMods, createDefaultProc(now)]
        : now.AttribMods.filter(mod => !isProcBlock(mod)),
    }))
  // The position counts all entries of AttribMods, not just the procs. Entries are replaced by
  // merged copies, so fields that the block has no input for are kept.
  const changeMod = (position: number, fields: Partial<EnhancementAttribMod>) =>
    change(now => ({
      ...now,
      AttribMods: now.AttribMods.map((mod, at) => (at === position ? { ...mod, ...fields } : mod)),
    }))

  // Without procs and without support in the category there is nothing to tell. An enhancement
  // that has procs in an unsupported category still gets the section, with a notice instead of the
  // checkbox.
  if (!hasProcSupport && !categoryProcSupport) return null
  return (
    <CardSection
      title="Proc Configuration"
      badges={[hasProcSupport ? { text: 'Proc-bearing', variant: 'active' } : { text: 'Standard' }]}
    >
      {categoryProcSupport ? (
        <Checkbox label="Enable proc configuration for this enhancement" checked={hasProcSupport} onChange={toggle} />
      ) : (
        <Notice tone="error">
          Proc editing is blocked for this category because reference-data discovery did not find supported proc
          structures.
        </Notice>
      )}
      {hasProcSupport && !editable && (
        <Notice tone="warning">
          Proc schema is partially unsupported and currently read-only. Unknown fields were detected in reference data.
        </Notice>
      )}
      {AttribMods.map((mod, position) =>
        isProcBlock(mod) ? (
          <ProcBlock
            key={position}
            mod={mod}
            position={position}
            isReadOnly={!editable}
            onChange={fields => changeMod(position, fields)}
          />
        ) : null,
      )}
    </CardSection>
  )
}

interface ProcBlockProps {
  mod: EnhancementAttribMod
  /**
   * The index in the full AttribMods list. A proc that follows two other entries has position 2
   * and is labelled "AttribMod #3", even if it is the first proc shown.
   */
  position: number
  /**
   * Disables the whole fieldset, and with it the inputs inside, so they need no flag of their own.
   */
  isReadOnly: boolean
  /**
   * Receives just the changed fields, which the section merges into the entry.
   */
  onChange: (fields: Partial<EnhancementAttribMod>) => void
}

function ProcBlock({ mod, position, isReadOnly, onChange }: ProcBlockProps) {
  // Keys that the editor does not know. They are listed by name below the inputs, so the user sees
  // that the entry holds more than the inputs show.
  const unknown = unknownModKeys(mod)
  // A missing or null chance is shown as 1, while a chance of 0 stays 0. The default is for
  // display and is not written to the record until the user edits the field.
  return (
    <fieldset className="form-grid rounded-lg border border-line p-3" disabled={isReadOnly}>
      <legend className="float-left col-span-full flex items-center gap-2 font-medium">
        {mod.Name || `Proc Block ${position + 1}`}
        <StatusPill>AttribMod #{position + 1}</StatusPill>
      </legend>
      <Field label="Chance">
        <NumberInput value={mod.Chance ?? 1} step={0.001} emptyAs={null} onChange={Chance => onChange({ Chance })} />
      </Field>
      <Field label="Procs Per Minute">
        <NumberInput
          value={mod.ProcsPerMinute}
          step={0.1}
          emptyAs={null}
          onChange={ProcsPerMinute => onChange({ ProcsPerMinute })}
        />
      </Field>
      <Field label="Reward Link">
        <Input value={mod.Reward ?? ''} onChange={Reward => onChange({ Reward })} />
      </Field>
      <Field label="Requires">
        <Input value={mod.Requires ?? ''} onChange={Requires => onChange({ Requires })} />
      </Field>
      {unknown.length > 0 && (
        <p className="col-span-full text-sm text-muted">Read-only unknown proc fields: {unknown.join(', ')}</p>
      )}
    </fieldset>
  )
}
