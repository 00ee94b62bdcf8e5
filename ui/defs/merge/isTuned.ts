/** The pairs of neighbouring words in a text. Single words say little, since all blocks have the same keys. */
function pairsOf(text: string): ReadonlySet<string> {
  const words = text.match(/[^\s"]+/g) ?? []
  return new Set(words.slice(1).map((word, index) => `${words[index]} ${word}`))
}

/**
 * Whether a text on the server is a deployed one that somebody has changed since, and not a newer version of the
 * server's own: of the words in which these two differ, it has more of the deployed ones.
 */
export function isTuned(text: string, deployed: readonly string[], own: string): boolean {
  const pairs = [...pairsOf(text)]
  const ownPairs = pairsOf(own)
  return deployed.map(pairsOf).some(deployedPairs => {
    const onlyIn = (one: ReadonlySet<string>, other: ReadonlySet<string>) =>
      pairs.filter(pair => one.has(pair) && !other.has(pair)).length
    return onlyIn(deployedPairs, ownPairs) > onlyIn(ownPairs, deployedPairs)
  })
}
