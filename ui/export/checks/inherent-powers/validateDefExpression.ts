/*
 * Checks an expression as a whole for paired quotes and parentheses, then each word of it against
 * the known tokens.
 */
import { isExpressionToken } from '../expressionTokens.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Requires Expression'

function areParenthesesBalanced(expression: string): boolean {
  let depth = 0
  for (const [sign] of expression.matchAll(/[()]/g)) {
    depth += sign === '(' ? 1 : -1
    // A closing sign before its opening one fails at once. For ") (" the depth ends at 0, so the
    // final comparison alone would accept it.
    if (depth < 0) return false
  }
  return depth === 0
}

/** Whether the game would understand an expression, such as "accesslevel char> 0 >=". */
export function validateDefExpression(expression: string | null, label = 'Requires'): ValidationIssue[] {
  const text = (expression ?? '').trim()
  if (!text) return [makeIssue('warning', GROUP, `${label} expression is empty.`)]

  const unbalanced = (what: string) => makeIssue('error', GROUP, `${label} has unbalanced ${what}: "${text}"`)
  // Splitting gives one part more than there are quotes, so an even count of parts means an odd
  // number of quotes: '"a' gives two parts.
  const hasOpenQuote = text.split('"').length % 2 === 0
  return [
    ...(hasOpenQuote ? [unbalanced('quotes')] : []),
    ...(areParenthesesBalanced(text) ? [] : [unbalanced('parentheses')]),
    ...text.split(/\s+/).flatMap((token, index) => {
      if (isExpressionToken(token)) return []
      const message = `${label} token #${index + 1} is not recognized def grammar: "${token}"`
      return makeIssue('warning', GROUP, message, { token })
    }),
  ]
}
