/** The most items and boxes inside one another that are opened to reach a field. */
const DEEPEST = 3

/**
 * Shows what kept a form from being saved, once the form has rendered: focuses the first field with an error, and opens
 * the closed box or list item that hides it. Without such a field, it scrolls to the list of errors.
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
