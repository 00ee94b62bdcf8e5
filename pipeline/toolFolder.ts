import { join } from 'node:path'

/** The folder `Tessmark Merge Tool`, three floors above the built script. */
export const TOOL_FOLDER = join(import.meta.dirname, '..', '..', '..')
