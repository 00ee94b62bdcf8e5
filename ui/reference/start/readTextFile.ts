import { readSavedText } from '#ui/data/savedText.ts'

/** Reads the text of a file that the user picked, in either encoding that the game's tools write. */
export const readTextFile = async (file: Blob): Promise<string> =>
  readSavedText(new Uint8Array(await file.arrayBuffer())).text.replace(/^\uFEFF/, '')
