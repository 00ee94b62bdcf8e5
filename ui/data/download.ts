/** Downloads a file: the browser saves it where the user's downloads go. */
export function download(content: BlobPart, filename: string, type: string): void {
  const address = URL.createObjectURL(new Blob([content], { type }))
  const link = document.createElement('a')
  link.href = address
  link.download = filename
  link.click()
  // The browser reads the file after the click has returned.
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}

export const downloadAsJSON = (value: object, filename: string) =>
  download(JSON.stringify(value, null, 2), filename, 'application/json')
