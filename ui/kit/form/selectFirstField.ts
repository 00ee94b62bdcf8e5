/** Selects the text of the first field of an item that was just added, so that it can be typed over. */
export function selectFirstField(form: HTMLElement | null): void {
  const field = form?.querySelector<HTMLElement>('input, select, textarea')
  field?.focus()
  if (field instanceof HTMLInputElement) field.select()
}
