import { sparingDevices } from '../deviceNames.ts'

/**
 * Makes a file name from the name of an animation. Unlike in identifiers, hyphens stay and every other sign becomes an
 * underscore of its own.
 */
export const sanitizeAnimationFileName = (name: string): string => sparingDevices(name.replace(/[^\w-]/g, '_'))
