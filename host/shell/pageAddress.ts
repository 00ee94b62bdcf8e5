/** The page's origin. It never changes, because the browser keeps the user's records by origin. */
export const PAGE_ADDRESS = 'https://tessmark.localhost/'

const parse = (address: string) => (URL.canParse(address) ? new URL(address) : undefined)

/**
 * Whether an address has the page's origin. Both are parsed, since `https://own.example@other.example/` only begins
 * like `https://own.example`.
 */
export function hasOriginOf(startAddress: string, address: string): boolean {
  const url = parse(address)
  return url !== undefined && url.protocol !== 'blob:' && url.origin === parse(startAddress)?.origin
}

/** Whether an address is the page itself. It has only one path; inside the program just the fragment changes. */
export const isOwnPage = (startAddress: string, address: string): boolean =>
  hasOriginOf(startAddress, address) && parse(address)?.pathname === parse(startAddress)?.pathname
