/**
 * Brings into sight what has stopped a form, once it is drawn: the typing goes on in the first field that has a fault;
 * where that field is on another step, the list of faults is shown.
 */
export function showFault(): void {
  requestAnimationFrame(() => {
    const field = document.querySelector<HTMLElement>('main [aria-invalid]')
    if (field) field.focus()
    else document.querySelector('main .tm-notice[data-variant="error"]')?.scrollIntoView({ block: 'center' })
  })
}
