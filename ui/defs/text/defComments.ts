/** Cuts every line at its first two slashes, also where they stand in quotes. */
export const stripLineComments = (text: string): string =>
  text.includes('//') ? text.replace(/\/\/[^\n]*/g, '') : text
