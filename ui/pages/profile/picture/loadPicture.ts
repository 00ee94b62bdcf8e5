/** Loads a file as a picture that can be drawn. Throws if the file is something else. */
export async function loadPicture(file: File): Promise<HTMLImageElement> {
  const address = URL.createObjectURL(file)
  try {
    const picture = new Image()
    picture.src = address
    await picture.decode()
    return picture
  } catch (cause) {
    throw new Error(`"${file.name}" is not a picture that can be shown here.`, { cause })
  } finally {
    URL.revokeObjectURL(address)
  }
}
