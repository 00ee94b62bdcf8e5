/** Unlike in identifiers, hyphens stay and every other sign becomes an underscore of its own. */
export const sanitizeAnimationFileName = (name: string): string => name.replace(/[^\w-]/g, '_')
