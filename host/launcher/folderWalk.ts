/** The folder of installed packages. Scans skip it: it has many folders, and never one that they look for. */
export const PACKAGE_FOLDER = 'node_modules'

export const readMaxDepth = (value: unknown, otherwise: number): number =>
  typeof value === 'number' ? value : otherwise
