/** Codes 0 to 31 and 127: the class of all control characters without its upper half. */
export const CONTROL_CHARACTERS = /[^\P{Cc}\u{80}-\u{9f}]/gu

export const hasControlCharacter = (text: string) => text.search(CONTROL_CHARACTERS) >= 0
