/** `.powers` of "Blaster_Ranged.POWERS"; empty for a name without an ending. */
export const extensionOf = (fileName: string): string => /\.[^.]*$/.exec(fileName)?.[0].toLowerCase() ?? ''
