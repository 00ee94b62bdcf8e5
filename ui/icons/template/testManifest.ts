import { readFileSync } from 'node:fs'
import { ICON_TEMPLATE_MANIFEST_PATH, type IconTemplateManifest } from './templateManifest.ts'

/** The manifest that the program ships with, for tests. */
export const readTestManifest = (): IconTemplateManifest =>
  JSON.parse(readFileSync(`ui/shell/public/${ICON_TEMPLATE_MANIFEST_PATH}`, 'utf8'))
