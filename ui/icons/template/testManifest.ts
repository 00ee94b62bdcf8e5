import { readFileSync } from 'node:fs'
import { ICON_TEMPLATE_MANIFEST_PATH, type IconTemplateManifest } from './templateManifest.ts'

/** The template that ships, for tests. */
export const readTestManifest = (): IconTemplateManifest =>
  JSON.parse(readFileSync(`ui/shell/public/${ICON_TEMPLATE_MANIFEST_PATH}`, 'utf8'))
