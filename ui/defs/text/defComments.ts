import { DEF_TOKENS } from './defTokens.ts'

const withoutComment = (token: string) => (token.startsWith('//') ? '' : token)

/** Removes the comment from every line. Two slashes inside quotes don't begin one. */
export const stripLineComments = (text: string): string =>
  text.includes('//') ? text.replace(DEF_TOKENS, withoutComment) : text
