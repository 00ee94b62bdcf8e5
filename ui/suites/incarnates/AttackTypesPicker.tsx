/*
 * Splits the AttackTypes text of a record into the tags that the form offers as buttons and the
 * custom rest, which experts edit as text. Each change joins both parts again and writes them to
 * the record. The record is the source of truth, and the only local state is the custom text as it
 * was typed.
 */
import { useState } from 'react'
import { Field } from '#ui/kit/form/Field.tsx'
import { FieldHelp } from '#ui/kit/form/FieldHelp.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { ATTACK_TYPE_GROUPS, joinAttackTypes, splitAttackTypes } from './attackTypes.ts'

/**
 * Edits the tags for the attack types of a power. Tags that the form doesn't offer are kept, even while they are
 * hidden.
 */
export function AttackTypesPicker({ record, onChange, isExpert }: OwnRowProps<IncarnateFields>) {
  const { known, custom } = splitAttackTypes(textOf(record.AttackTypes))
  const stored = custom.join(', ')
  // The text is kept along with the tokens that it stood for. Showing the joined tokens instead
  // would rewrite the field while one types, for instance around a comma.
  const [typed, setTyped] = useState({ text: stored, of: stored })
  // The record has been changed from elsewhere, so the typed text is out of date. Setting state
  // while rendering makes React render again at once, and it ends there because both strings are
  // then equal.
  if (typed.of !== stored) setTyped({ text: stored, of: stored })

  const change = (ticked: readonly string[], text: string) => {
    // Storing the tokens that the new text stands for keeps the line above from taking one's own
    // typing for an outside change.
    setTyped({ text, of: splitAttackTypes(text).custom.join(', ') })
    onChange(now => ({ ...now, AttackTypes: joinAttackTypes(ticked, text) }))
  }
  // The custom text goes along with each click, so hidden tokens survive in Beginner mode too.
  const toggle = (token: string) =>
    change(known.includes(token) ? known.filter(other => other !== token) : [...known, token], typed.text)

  return (
    <fieldset className="tm-group">
      <legend className="flex items-center gap-1">
        AttackTypes
        <FieldHelp
          content="What sort of attack this is: how it reaches its target, and with what damage. Defenses go by these tags."
          examples={['kRanged_Attack, kEnergy_Attack', 'kAOE_Attack, kFire_Attack']}
        />
      </legend>
      <p>
        Choose attack tags instead of memorizing raw tokens. Selected values are saved exactly for export.
        {custom.length > 0 && !isExpert && ' Advanced/custom attack tokens are hidden in Beginner mode.'}
      </p>
      <div className="grid gap-3">
        {ATTACK_TYPE_GROUPS.map(({ title, tokens }) => (
          <div key={title} role="group" aria-label={title} className="tm-tokens items-center">
            <span className="w-24 text-sm text-muted">{title}</span>
            {tokens.map(token => (
              <button key={token} type="button" aria-pressed={known.includes(token)} onClick={() => toggle(token)}>
                {token}
              </button>
            ))}
          </div>
        ))}
        {isExpert && (
          <Field
            label="Expert Custom Tokens (comma separated)"
            note="Keep custom/non-standard tokens here. Known tokens are managed by the selector above."
          >
            <Input
              className="font-mono"
              placeholder="kCustom_Tag, kAnother_Custom_Tag"
              value={typed.text}
              onChange={text => change(known, text)}
            />
          </Field>
        )}
        {known.length + custom.length === 0 && <p className="text-sm text-muted">No AttackTypes selected</p>}
      </div>
    </fieldset>
  )
}
