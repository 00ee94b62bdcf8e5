const DEVICE = /^(?:con|prn|aux|nul|(?:com|lpt)[\d¹²³])(?=\s*(?:\.|$))/i

/**
 * Adds an underscore to names that Windows reserves for devices, whatever follows their first dot. No browser can save
 * files with such names.
 */
export const sparingDevices = (name: string): string => name.replace(DEVICE, '$&_')
