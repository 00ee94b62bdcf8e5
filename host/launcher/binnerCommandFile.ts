import { join } from 'node:path'

/** The file with the command that starts the server's binner. The user writes it, and the pipeline runs it. */
export const binnerCommandFile = (userDataFolder: string): string => join(userDataFolder, 'binner-command.txt')
