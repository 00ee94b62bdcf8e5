/** The one door to the clipboard. Throws, in words for the user, when the text did not get there. */
export async function copyToClipboard(text: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text)
  } catch (cause) {
    throw new Error('The text could not be copied. Select it and press Ctrl+C instead.', { cause })
  }
}
