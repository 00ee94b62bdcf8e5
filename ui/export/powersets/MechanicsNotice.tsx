/*
 * Tells the user, before an export, which mechanics will change the powers of the set. It finds
 * them among the InherentPower records with the same search by path that `exportPowerset` runs,
 * and shows nothing when none match.
 */
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { findStackInjectionsForPowerset } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'

/** Says which of the user's mechanics add something to the powers of a set when it is exported. */
export function MechanicsNotice({ record }: { record: object }) {
  const inherentPowers = useMyRecords('InherentPower')
  const mechanics = findStackInjectionsForPowerset(inherentPowers, namingOf(record).powersetPath)
  if (mechanics.length === 0) return null
  // `||` rather than `??`, so that an empty display name also falls back to `name`.
  const names = mechanics.map(({ displayName, name }) => displayName || name)
  return (
    <Notice tone="info" title={`Stack mechanic injection: ${names.join(', ')}`}>
      The export will automatically merge each mechanic's kGrantPower/Reward AttribMod into this powerset's attack
      powers (plus its HighlightEval/HighlightRing at max stacks). The mechanic's own Inherent/Temporary_Powers
      fragments export separately from the Inherent Powers suite.
    </Notice>
  )
}
