import { binnerCommandFile } from '#host/launcher/binnerCommandFile.ts'
import { userDataFolder } from '#host/shell/places.ts'

/** The file with the binner's command, in the data folder of the program that has started this run. */
export const ownCommandFile = (): string => binnerCommandFile(userDataFolder(Boolean(process.env.TESSMARK_DEV_ADDRESS)))
