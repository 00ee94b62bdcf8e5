interface RedactionPattern {
  name: string
  pattern: RegExp
  /** What stands in the place of a match, if not the pattern's name. */
  replacement?: string
}

/**
 * What must not leave the machine with a report, in the order in which it is looked for. Text quoted inside other
 * text carries a backslash before its quotes, and keys of JSON end in a quote.
 */
export const REDACTION_PATTERNS: readonly RedactionPattern[] = [
  { name: 'discord token', pattern: /[MN][A-Za-z\d]{23}\.[A-Za-z\d]{6}\.[A-Za-z\d]{27}/g },
  { name: 'discord webhook url', pattern: /https:\/\/(?:\w+\.)?discord(?:app)?\.com\/api\/webhooks\/\d+\/[\w-]+/gi },
  { name: 'stripe key', pattern: /sk_(?:live|test)_[A-Za-z\d]{24,}/g },
  { name: 'generic api key', pattern: /api[_-]?key\\?["']?\s*[:=]\s*\\?["']?[\w-]{16,}["']?/gi },
  {
    name: 'private key',
    pattern: /-----BEGIN ((?:RSA |EC |DSA |OPENSSH )?)PRIVATE KEY-----[^]*?(?:-----END \1PRIVATE KEY-----|$)/g,
  },
  { name: 'password', pattern: /(?:password|passwd|pwd)\\?["']?\s*[:=]\s*\\?["'][^"']{4,}["']/gi },
  // Names may hold blanks. Without the colon the folder is the one that Linux on Windows sees.
  { name: 'windows user path', pattern: /\b([A-Za-z]:?[\\/]+)Users[\\/]+[^\\/]+/g, replacement: '$1<user>' },
  { name: 'home folder', pattern: /([\\/])(?:Users|home)[\\/]+[^\\/\s:'"]+/g, replacement: '$1<user>' },
]

/** The text without tokens, keys, passwords and the names of personal folders. */
export const redactSecrets = (text: string): string =>
  REDACTION_PATTERNS.reduce(
    (rest, { name, pattern, replacement }) =>
      rest.replaceAll(pattern, replacement ?? `[REDACTED ${name.toUpperCase()}]`),
    text,
  )

/** A copy of a record in which every text at any depth is redacted; the names of its fields stay. */
export const redactRecord = <R extends object>(record: R): R =>
  JSON.parse(JSON.stringify(record), (_, value: unknown) => (typeof value === 'string' ? redactSecrets(value) : value))
