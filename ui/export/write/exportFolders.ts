/** Where each kind of file belongs, below the folder of an export or the server's own data folder. */
export const EXPORT_FOLDERS = {
  archetypes: 'data/defs/classes',
  classesRoot: 'data/defs',
  powers: 'data/defs/powers',
  powersets: 'data/defs/powers',
  categories: 'data/defs/powers',
  incarnates: 'data/defs/powers',
  enhancements: 'data/defs/enhancements',
  npcs: 'data/defs/npcs',
  strings: 'texts/english/powers',
  classStrings: 'texts/english/classes',
  pfx: 'data/pfx',
  templates: 'Templates',
} as const
