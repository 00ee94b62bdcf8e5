/** The game reads no PNG, so a saved icon has a step to go. */
export const PngNote = () => (
  <p className="text-sm text-muted">
    Icons leave the Icon Studio as PNG. Before binning, turn them into the game's textures with City Icon.
  </p>
)
