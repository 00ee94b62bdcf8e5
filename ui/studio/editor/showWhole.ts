/** As a ref: scrolls until what has just appeared is in sight, or begins at the top where it is too long for that. */
export const showWhole = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' })

/** As a ref, for what takes the place of the button that was pressed: the keyboard goes on from there. */
export const goOnHere = (element: HTMLElement | null) => {
  element?.focus({ preventScroll: true })
  showWhole(element)
}
