/**
 * Puts a text into the box of a field as if it had been typed, so that Ctrl+Z brings back what stood there. Answers
 * false where there is no box for text.
 */
export function typeInto(field: HTMLElement | null, text: unknown): boolean {
  const box = field?.querySelector<HTMLInputElement | HTMLTextAreaElement>('input:not([type=checkbox]), textarea')
  if (!box || (typeof text !== 'string' && typeof text !== 'number')) return false
  box.focus()
  box.select()
  // The only way into the browser's own list of changes.
  return document.execCommand('insertText', false, String(text))
}
