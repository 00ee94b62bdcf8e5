/*
 * Draws a symbol's paths as one SVG path, at 80% of its box: 32 pixels in a box of 40, and 29 in
 * one of 36.
 */
import type { IconSymbol } from '#ui/icons/symbols/symbolCatalog.ts'

export const SymbolThumbnail = ({ symbol, size = 40 }: { symbol: IconSymbol; size?: number }) => (
  <span className="tm-night tm-icon-box" style={{ width: size, height: size }}>
    <svg aria-hidden viewBox="0 0 32 32" width={Math.round(size * 0.8)} height={Math.round(size * 0.8)}>
      <path d={symbol.paths.join(' ')} />
    </svg>
  </span>
)
