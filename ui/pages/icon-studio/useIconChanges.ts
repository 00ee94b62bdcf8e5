import { useMemo } from 'react'
import type { IconDocument } from '#ui/icons/documents/iconDocument.ts'
import type { IconFill } from '#ui/icons/documents/iconFill.ts'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import { takeBack } from '#ui/records/takeBack.ts'

/** Changes an icon as it is now. React's state setters fit. */
export type ChangeIcon<Icon> = (update: (now: Icon) => Icon) => void

/**
 * For each field, and for each colour, the function that sets it. They stay the same from one drawing to the next, so
 * that only those controls are drawn again whose own value has changed.
 */
export const useIconChanges = <Icon extends IconDocument>(change: ChangeIcon<Icon>) =>
  useMemo(
    () => ({
      set: remember(
        <Field extends keyof Icon>(field: Field) =>
          (value: Icon[Field]) =>
            change(now => ({ ...now, [field]: value })),
      ),
      setColor: remember(
        (layer: keyof Icon['colors']) => (fill: IconFill) =>
          change(now => ({ ...now, colors: { ...now.colors, [layer]: fill } })),
      ),
      changeLook: lookChanger(change),
    }),
    [change],
  )

/** Changes much of an icon at once. However many looks are tried, Undo brings back what was made by hand. */
function lookChanger<Icon extends IconDocument>(change: ChangeIcon<Icon>): ChangeIcon<Icon> {
  let tried: { before: Icon; look: Icon } | undefined
  return update => {
    change(now => {
      const look = update(now)
      tried = { before: tried?.look === now ? tried.before : now, look }
      return look
    })
    offerUndo(
      'The icon has another look.',
      () => change(now => (tried ? takeBack(now, tried.before, tried.look) : now)),
      'icon look',
    )
  }
}

function remember<Make extends (key: never) => unknown>(make: Make): Make {
  const made = new Map<unknown, unknown>()
  const remembered = (key: never) => {
    if (!made.has(key)) made.set(key, make(key))
    return made.get(key)
  }
  return remembered as Make
}
