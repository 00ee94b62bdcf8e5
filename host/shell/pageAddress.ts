/** The page's origin. It never changes, because the browser keeps the user's records by origin. */
export const PAGE_ADDRESS = 'https://tessmark.localhost/'

const parse = (address: string) => (URL.canParse(address) ? new URL(address) : undefined)

/** Compares parsed origins: `https://own.example@other.example/` begins like the own one and is another. */
export function hasOriginOf(startAddress: string, address: string): boolean {
  const url = parse(address)
  return url !== undefined && url.protocol !== 'blob:' && url.origin === parse(startAddress)?.origin
}

/** The page stands at one path; what differs inside the program is the fragment. */
export const isOwnPage = (startAddress: string, address: string): boolean =>
  hasOriginOf(startAddress, address) && parse(address)?.pathname === parse(startAddress)?.pathname
