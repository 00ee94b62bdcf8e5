/**
 * Types a text where the cursor is. The call is deprecated, but the only way to make a change that the browser's own
 * undo knows.
 */
export const insertText = (text: string) => document.execCommand('insertText', false, text)

/**
 * Puts a text into the box of a field as if it had been typed, so that Ctrl+Z restores the text before it. Returns
 * false where there is no box for text.
 */
export function typeInto(field: HTMLElement | null, text: unknown): boolean {
  const box = field?.querySelector<HTMLInputElement | HTMLTextAreaElement>('input:not([type=checkbox]), textarea')
  if (!box || (typeof text !== 'string' && typeof text !== 'number')) return false
  box.focus()
  box.select()
  return insertText(String(text))
}
