import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'

/**
 * A button that is disabled while it works loses the focus, and the next key would go nowhere. It gets the focus back as
 * soon as it can be pressed again, unless something else has it by then.
 */
export function useKeptFocus(disabled = false, ref?: Ref<HTMLButtonElement | null>) {
  const button = useRef<HTMLButtonElement>(null)
  const hadFocus = useRef(false)
  useImperativeHandle<HTMLButtonElement | null, HTMLButtonElement | null>(ref, () => button.current, [])
  useLayoutEffect(() => {
    if (!disabled && hadFocus.current && document.activeElement === document.body)
      button.current?.focus({ preventScroll: true })
    hadFocus.current = disabled && document.activeElement === button.current
  }, [disabled])
  return button
}
