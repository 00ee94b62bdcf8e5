/** The one order of texts, the same on every machine: files written from the same records never differ. */
export const collator = new Intl.Collator('en')
