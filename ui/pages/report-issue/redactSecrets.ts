interface RedactionPattern {
  name: string
  pattern: RegExp
  /** The text that replaces a match. It is the pattern's name by default. */
  replacement?: string
}

/**
 * Secrets and personal folders, which a report must not contain. The patterns are applied in this order. They also
 * match inside JSON, where a quote may follow a backslash.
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
  // The name of a user may contain blanks. Linux on Windows has no colon in such a path: "/mnt/c/Users".
  { name: 'windows user path', pattern: /\b([A-Za-z]:?[\\/]+)Users[\\/]+[^\\/]+/g, replacement: '$1<user>' },
  { name: 'home folder', pattern: /([\\/])(?:Users|home)[\\/]+[^\\/\s:'"]+/g, replacement: '$1<user>' },
]

/** Removes tokens, keys, passwords and the names of personal folders. */
export const redactSecrets = (text: string): string =>
  REDACTION_PATTERNS.reduce(
    (rest, { name, pattern, replacement }) =>
      rest.replaceAll(pattern, replacement ?? `[REDACTED ${name.toUpperCase()}]`),
    text,
  )

/** Returns a copy of a record in which all texts are redacted, at any depth. The names of its fields stay. */
export const redactRecord = <R extends object>(record: R): R =>
  JSON.parse(JSON.stringify(record), (_, value: unknown) => (typeof value === 'string' ? redactSecrets(value) : value))
