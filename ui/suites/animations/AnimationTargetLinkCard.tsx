/*
 * Lets the user choose a powerset or archetype, and a power, and writes the link into the
 * animation record. The outer card reads the current link and the page's query, and gives the
 * first choices to an inner form that keeps its own state. The form turns its choices into a
 * target, and the target into a patch of the record. Nothing reaches the record until that patch
 * is applied by the button, by Enter or by leaving the card.
 */
import { Link2, Unlink } from 'lucide-react'
import { type FocusEvent, type KeyboardEvent, useMemo, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { buildAnimationLinkPatch } from '#ui/records/animations/animationLink.ts'
import type { Finding } from '#ui/records/finding.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { choicesOf, type LinkChoices, linkRows, suggestionFor, targetOf } from './linkChoices.ts'
import { LinkedTo } from './LinkedTo.tsx'

const NO_ISSUES: readonly Finding[] = []

/**
 * A field that the record lacks counts as empty text, so a patch that clears a link is no change
 * for an animation that never had one. An empty patch also counts as the same.
 */
const isSame = (patch: Partial<AnimationRecord>, record: AnimationRecord) =>
  Object.entries(patch).every(([field, value]) => (fieldsOf(record)[field] ?? '') === value)

/** Links an animation to a power of one of the user's own records. */
export function AnimationTargetLinkCard({ record, onChange }: OwnRowProps<AnimationRecord>) {
  const [query] = useSearchParams()
  const { linkedPowersetId = '', linkedArchetypeId = '' } = record
  const link = linkedPowersetId || linkedArchetypeId
  return (
    <div className="col-span-full grid gap-4">
      {link && (
        <p>
          Linked to: <LinkedTo animation={record} />
        </p>
      )}
      {/* A link that changes from outside this card, for example by a preset, starts the choices anew. */}
      <Choices key={link} record={record} first={choicesOf(record, query.get('linkTarget'))} onChange={onChange} />
    </div>
  )
}

type ChoicesProps = Pick<OwnRowProps<AnimationRecord>, 'record' | 'onChange'> & { first: LinkChoices }

function Choices({ record, first, onChange }: ChoicesProps) {
  const [choices, setChoices] = useState(first)
  // Keeps the object of the first render, because the card computes new first choices whenever it
  // renders. Comparing by identity with it tells whether the user has changed anything: choices
  // that came from the query are not applied merely because the focus passes through.
  const [start] = useState(first)
  const powersets = useMyRecords('Powerset')
  const archetypes = useMyRecords('Archetype')
  const rows = useMemo(() => linkRows({ powersets, archetypes }), [powersets, archetypes])
  const target = targetOf(choices, { powersets, archetypes })
  const patch = buildAnimationLinkPatch(record, target)
  const unlinks = target.linkType === 'none'
  // No patch means that the choices do not yet make a complete target. A patch that would change
  // nothing also keeps the button disabled, and so a second blur after applying does not write
  // again.
  const isReady = patch !== undefined && !isSame(patch, record)
  // Builds the patch again from the newest record instead of using the one from this render, so
  // that changes made in the meantime are not overwritten.
  const apply = () => onChange(now => ({ ...now, ...buildAnimationLinkPatch(now, target) }))

  /** Applies a complete choice when the user leaves the card, even without a click on the button. */
  const applyWhenLeft = ({ currentTarget, relatedTarget }: FocusEvent) => {
    // While another window is in front, the focus stays where it is.
    if (choices !== start && isReady && !currentTarget.contains(relatedTarget ?? document.activeElement)) apply()
  }
  const applyOnEnter = (event: KeyboardEvent) => {
    // On a button, Enter must keep its own meaning, a click. Handling it here too would apply the
    // link twice.
    if (event.key !== 'Enter' || !isReady || event.target instanceof HTMLButtonElement) return
    event.preventDefault()
    // Without this, handlers further out would also get the key and could act on a record that
    // does not have the link yet.
    event.stopPropagation()
    apply()
  }
  return (
    <div className="grid gap-4" onBlur={applyWhenLeft} onKeyDown={applyOnEnter}>
      <RecordForm
        rows={rows}
        record={choices}
        onChange={setChoices}
        isExpert
        issues={NO_ISSUES}
        entityType="Animation"
      />
      <div className="flex flex-wrap items-center justify-between gap-3 text-sm text-muted">
        <p>{suggestionFor(target)}</p>
        <Button disabled={!isReady} onClick={apply}>
          {unlinks ? <Unlink aria-hidden /> : <Link2 aria-hidden />}
          {unlinks ? 'Unlink' : 'Apply link'}
        </Button>
      </div>
    </div>
  )
}
