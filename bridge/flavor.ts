/**
 * Decides whether `bridgeMethods` gives the page the developer's methods too.
 */
export type Flavor = 'public' | 'developer'
