const DEVICE = /^(?:con|prn|aux|nul|(?:com|lpt)[\d¹²³])(?=\s*(?:\.|$))/i

/** Windows takes such names for devices, whatever follows their first dot, and no browser writes them anywhere. */
export const sparingDevices = (name: string): string => name.replace(DEVICE, '$&_')
