/**
 * What a brace, a slash or a quote in a text means: quoted texts and comments are found whole, and what stands in them
 * is neither. A quote ends with its line at the latest.
 */
export const DEF_TOKENS = /"(?:\\.|[^"\\\r\n])*"?|\/\/[^\n]*|[{}]/g
