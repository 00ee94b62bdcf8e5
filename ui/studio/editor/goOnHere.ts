import { showWhole } from '#ui/kit/showWhole.ts'

/** As a ref, for what takes the place of the button that was pressed: the keyboard goes on from there. */
export const goOnHere = (element: HTMLElement | null) => {
  element?.focus({ preventScroll: true })
  showWhole(element)
}
