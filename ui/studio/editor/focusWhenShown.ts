import { showWhole } from '#ui/kit/showWhole.ts'

/**
 * The ref of an element that replaces the pressed button. It takes the focus, so that keyboard users continue from
 * there.
 */
export const focusWhenShown = (element: HTMLElement | null) => {
  element?.focus({ preventScroll: true })
  showWhole(element)
}
