/** Items and boxes inside one another that are opened on the way to a field. */
const DEEPEST = 3

/**
 * Brings into sight what has stopped a form, once it is drawn: the typing goes on in the first field that has a fault,
 * and the closed box or list item that hides it is opened. Where there is no such field, the list of faults is shown.
 */
export function showFault(depth = 0): void {
  requestAnimationFrame(() => {
    const field = document.querySelector<HTMLElement>('main [aria-invalid]')
    const closed = document.querySelector<HTMLElement>('main [data-hides-fault]')
    if (field) field.focus()
    else if (closed && depth < DEEPEST) {
      closed.click()
      showFault(depth + 1)
    } else document.querySelector('main .tm-notice[data-variant="error"]')?.scrollIntoView({ block: 'center' })
  })
}
