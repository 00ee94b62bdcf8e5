/** The words of a postfix expression, as in "accesslevel char> 0 >=". */

export const EXPRESSION_OPERATORS = ['>', '<', '>=', '<=', '==', '!=', '&&', '||', '!', '+', '-', '*', '/'] as const

export const EXPRESSION_FUNCTION_WORDS = [
  'EventCount',
  'ownPowerNum?',
  'ProductOwned?',
  'minmax',
  'dup',
  'eq',
  'pow',
  'min',
  'max',
] as const

export const EXPRESSION_KEYWORDS = [
  '$archetype',
  'accesslevel',
  'arch',
  'enttype',
  'player',
  'critter',
  'Always',
  '@StdResult',
] as const

const WORDS: ReadonlySet<string> = new Set([
  ...EXPRESSION_OPERATORS,
  ...EXPRESSION_FUNCTION_WORDS,
  ...EXPRESSION_KEYWORDS,
])

const FORMS: readonly RegExp[] = [
  /^-?\d+(?:\.\d+)?$/,
  // The character that is asked about, such as `char>`, alone or with a property.
  /^(?:source|target|char)(?:>?$|\.[A-Za-z])/,
  /^Str\./,
  // The path of a power.
  /^[\w'-]+(?:\.[\w'-]+){2}$/,
  // A name, an enumerator such as kRage, or a class such as @Class_Blaster.
  /^@?\w+$/,
]

export const isExpressionToken = (token: string): boolean => WORDS.has(token) || FORMS.some(form => form.test(token))
