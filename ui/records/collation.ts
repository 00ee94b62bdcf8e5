/** Sorts texts in the same order on every machine, so that files written from the same records never differ. */
export const collator = new Intl.Collator('en')
