import { useMemo } from 'react'
import type { IconDocument } from '#ui/icons/documents/iconDocument.ts'
import type { IconFill } from '#ui/icons/documents/iconFill.ts'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import { takeBack } from '#ui/records/takeBack.ts'

/** Updates an icon, like one of React's state setters. */
export type ChangeIcon<Icon> = (update: (now: Icon) => Icon) => void

/**
 * Returns a setter for each field and each colour of an icon. A setter stays the same function between renders, so that
 * only the control whose value has changed renders again.
 */
export const useIconChanges = <Icon extends IconDocument>(change: ChangeIcon<Icon>) =>
  useMemo(
    () => ({
      set: memoize(
        <Field extends keyof Icon>(field: Field) =>
          (value: Icon[Field]) =>
            change(now => ({ ...now, [field]: value })),
      ),
      setColor: memoize(
        (layer: keyof Icon['colors']) => (fill: IconFill) =>
          change(now => ({ ...now, colors: { ...now.colors, [layer]: fill } })),
      ),
      changeLook: lookChanger(change),
    }),
    [change],
  )

/**
 * Returns a function that changes the icon's whole look. After several looks in a row, Undo goes back to the icon
 * before the first of them.
 */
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

function memoize<Make extends (key: never) => unknown>(make: Make): Make {
  const made = new Map<unknown, unknown>()
  const memoized = (key: never) => {
    if (!made.has(key)) made.set(key, make(key))
    return made.get(key)
  }
  return memoized as Make
}
