import { useMemo } from 'react'
import type { IconDocument } from '#ui/icons/documents/iconDocument.ts'
import type { IconFill } from '#ui/icons/documents/iconFill.ts'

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
    }),
    [change],
  )

function remember<Make extends (key: never) => unknown>(make: Make): Make {
  const made = new Map<unknown, unknown>()
  const remembered = (key: never) => {
    if (!made.has(key)) made.set(key, make(key))
    return made.get(key)
  }
  return remembered as Make
}
