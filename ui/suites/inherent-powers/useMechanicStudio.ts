import { toast } from 'sonner'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { isChainCustomized } from '#ui/records/inherent-powers/editMechanic.ts'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import {
  type InherentMechanicRecord,
  toInherentMechanicRecord,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'

const REPLACED = 'The power chain was regenerated from the template; manual chain edits were replaced.'

/** The mechanic inside a form's record. A change that replaces work on its chain says so, and can be taken back. */
export function useMechanicStudio({
  record,
  onChange,
}: Pick<OwnRowProps<InherentMechanicRecord>, 'record' | 'onChange'>) {
  const { mechanic } = record
  const store = (next: InherentMechanic) => onChange(now => ({ ...now, ...toInherentMechanicRecord(next) }))
  return {
    mechanic,
    /** Changes what the chain is built from. */
    change: (update: (mechanic: InherentMechanic) => InherentMechanic, replaced = REPLACED) => {
      const next = update(mechanic)
      store(next)
      if (isChainCustomized(mechanic) && !isChainCustomized(next))
        toast(replaced, { action: { label: 'Undo', onClick: () => store(mechanic) } })
    },
    /** Changes the chain by hand. */
    changeChain: (update: (mechanic: InherentMechanic) => InherentMechanic) => store(update(mechanic)),
  }
}
