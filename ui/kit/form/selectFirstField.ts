/** For the fields of a record that the user has just added: its first one waits to be typed over. */
export function selectFirstField(form: HTMLElement | null): void {
  const field = form?.querySelector<HTMLElement>('input, select, textarea')
  field?.focus()
  if (field instanceof HTMLInputElement) field.select()
}
