import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'

/**
 * Returns the focus to a button that lost it because it was disabled while it worked. It gets the focus back as soon as
 * it is enabled, unless something else has it by then.
 */
export function useKeptFocus(disabled = false, ref?: Ref<HTMLButtonElement | null>) {
  const button = useRef<HTMLButtonElement>(null)
  const hadFocus = useRef(false)
  useImperativeHandle<HTMLButtonElement | null, HTMLButtonElement | null>(ref, () => button.current, [])
  // Up to Chromium 150, a button loses the focus at the moment when it is disabled, before the effect below looks. React
  // doesn't call `onBlur` then.
  useLayoutEffect(() => {
    const watched = button.current
    const noteLoss = () => {
      hadFocus.current = watched?.disabled === true
    }
    watched?.addEventListener('blur', noteLoss)
    return () => watched?.removeEventListener('blur', noteLoss)
  }, [])
  useLayoutEffect(() => {
    if (!disabled && hadFocus.current && document.activeElement === document.body)
      button.current?.focus({ preventScroll: true })
    hadFocus.current = disabled && (hadFocus.current || document.activeElement === button.current)
  }, [disabled])
  return button
}
