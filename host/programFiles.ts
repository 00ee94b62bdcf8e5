import { extname } from 'node:path'

/** Extensions of files that the system or the program runs when they are opened, or started by their name. */
const PROGRAM_ENDINGS: ReadonlySet<string> = new Set(
  '.bat .cmd .com .exe .pif .scr .msi .dll .lnk .url .reg .ps1 .vbs .vbe .js .jse .mjs .cjs .wsf .wsh .hta .jar .sh .desktop .command'.split(
    ' ',
  ),
)

export const isProgramFile = (path: string): boolean => PROGRAM_ENDINGS.has(extname(path).toLowerCase())
