import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import {
  type InherentMechanicRecord,
  toInherentMechanicRecord,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { lossOf, undoMechanic } from '#ui/records/inherent-powers/undoMechanic.ts'

/**
 * The mechanic in a form's record, and the functions that change it. If a change also discards other work, a message
 * says so and offers an undo.
 */
export function useMechanicStudio({
  record,
  onChange,
}: Pick<OwnRowProps<InherentMechanicRecord>, 'record' | 'onChange'>) {
  const { mechanic } = record
  const store = (update: (mechanic: InherentMechanic) => InherentMechanic) =>
    onChange(now => ({ ...now, ...toInherentMechanicRecord(update(now.mechanic)) }))
  return {
    mechanic,
    /** Changes the settings from which the chain is built. */
    change: (update: (mechanic: InherentMechanic) => InherentMechanic, said?: string) => {
      const next = toInherentMechanicRecord(update(mechanic)).mechanic
      store(update)
      const loss = lossOf(mechanic, next)
      if (loss) offerUndo(said ?? loss, () => store(now => undoMechanic(now, mechanic, next)))
    },
    /** Changes the powers of the chain themselves. */
    changeChain: store,
  }
}
