import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import {
  type InherentMechanicRecord,
  toInherentMechanicRecord,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { lossOf, undoMechanic } from '#ui/records/inherent-powers/undoMechanic.ts'

/** The mechanic inside a form's record. A change that costs more than was asked for says so, and can be taken back. */
export function useMechanicStudio({
  record,
  onChange,
}: Pick<OwnRowProps<InherentMechanicRecord>, 'record' | 'onChange'>) {
  const { mechanic } = record
  const store = (update: (mechanic: InherentMechanic) => InherentMechanic) =>
    onChange(now => ({ ...now, ...toInherentMechanicRecord(update(now.mechanic)) }))
  return {
    mechanic,
    /** Changes what the chain is built from. */
    change: (update: (mechanic: InherentMechanic) => InherentMechanic, said?: string) => {
      const next = toInherentMechanicRecord(update(mechanic)).mechanic
      store(update)
      const loss = lossOf(mechanic, next)
      if (loss) offerUndo(said ?? loss, () => store(now => undoMechanic(now, mechanic, next)))
    },
    /** Changes the chain by hand. */
    changeChain: store,
  }
}
