import { DEF_TOKENS } from './defTokens.ts'

const withoutComment = (token: string) => (token.startsWith('//') ? '' : token)

/** Cuts every line where its comment begins. Two slashes in quotes begin none. */
export const stripLineComments = (text: string): string =>
  text.includes('//') ? text.replace(DEF_TOKENS, withoutComment) : text
