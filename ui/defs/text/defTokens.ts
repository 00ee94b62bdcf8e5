/**
 * Finds braces, quoted texts and comments. The latter two are found as a whole, so that braces and slashes inside them
 * don't count. A quote ends with its line at the latest.
 */
export const DEF_TOKENS = /"(?:\\.|[^"\\\r\n])*"?|\/\/[^\n]*|[{}]/g
