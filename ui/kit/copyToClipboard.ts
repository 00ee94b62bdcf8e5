/** Copies a text. All copying goes through here. If it fails, it throws an error with a message for the user. */
export async function copyToClipboard(text: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text)
  } catch (cause) {
    throw new Error('The text could not be copied. Select it and press Ctrl+C instead.', { cause })
  }
}
