/** Where installed packages of the script runtime lie: many folders, never one that is looked for. */
export const PACKAGE_FOLDER = 'node_modules'

export const readMaxDepth = (value: unknown, otherwise: number): number =>
  typeof value === 'number' ? value : otherwise
