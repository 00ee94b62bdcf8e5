import { readdirSync } from 'node:fs'

/** The folders of the program from the ground up. A folder may import only from floors below its own. */
const FLOORS = [
  ['bridge'],
  ['host', 'ui/records'],
  ['ui/defs'],
  ['ui/data'],
  ['ui/kit'],
  ['ui/reference'],
  ['ui/assets', 'ui/icons'],
  ['ui/export'],
  ['ui/tools', 'pipeline'],
  ['ui/suites', 'ui/studio', 'ui/server-suite', 'ui/pages'],
  ['ui/shell'],
]

/** Where outside things are reached: one module for each, and the only file that may name the raw thing. */
const DOORS = [
  { name: 'localStorage', door: 'ui/data/localStore.ts' },
  { name: 'sessionStorage', door: 'ui/data/localStore.ts' },
  { name: 'tessmarkBridge', door: 'ui/data/hostBridge.ts' },
  { name: 'showDirectoryPicker', door: 'ui/export/write/folderPicker.ts' },
  { name: 'showSaveFilePicker', door: 'ui/data/saveFile.ts' },
]

const floorOf = folder => FLOORS.findIndex(floor => floor.includes(folder))

function mayNotReach(folder) {
  const page = folder.startsWith('ui/')
  return FLOORS.flat().filter(other => {
    if (other === folder) return false
    if (page && other === 'host') return true
    return floorOf(other) >= floorOf(folder)
  })
}

const refuse = (files, patterns) => ({ files, rules: { 'no-restricted-imports': ['error', { patterns }] } })

/** What a folder may not import from its own floor and those above it. */
function floorPatterns(folder) {
  const others = mayNotReach(folder)
  if (others.length === 0) return []
  const relative = others.map(other => (folder.startsWith('ui/') ? other.replace('ui/', '') : other)).join('|')
  return [
    {
      regex: `^#(${others.join('|')})/|^(\\.\\./)+(ui/)?(${relative})/`,
      message: `${folder} imports only floors below it. Move the shared piece down, or hand it in as an argument.`,
    },
  ]
}

const floorOverride = folder => {
  const patterns = floorPatterns(folder)
  return patterns.length === 0 ? [] : [refuse([`${folder}/**`], patterns)]
}

const foldersIn = folder =>
  readdirSync(new URL(folder, import.meta.url), { withFileTypes: true }).flatMap(entry =>
    entry.isDirectory() ? entry.name : [],
  )

/** The families of content have the same names on every floor, and each has a suite. */
const SUITES = foldersIn('ui/suites')

/** A set of enhancements brings its recipes along; a mechanic's stacks are temporary powers, granted by those of a set. */
const TAKES_ALONG = { enhancements: ['crafting'], 'inherent-powers': ['temporary-powers', 'powersets'] }

/** Families on one floor use what all share, not each other; neither do suites. */
function familyOverride(floor, family) {
  const others = SUITES.filter(other => other !== family && !TAKES_ALONG[family]?.includes(other)).join('|')
  return refuse(
    [`${floor}/${family}/**`],
    [
      {
        regex: `^#${floor}/(${others})/|^(\\.\\./)+(${others})/`,
        message: `${floor}/${family} does not import its sisters. Move the shared piece beside them or further down, or hand it in.`,
      },
      ...floorPatterns(FLOORS.flat().find(folder => floor.startsWith(folder))),
    ],
  )
}

const familiesOf = floor =>
  foldersIn(floor)
    .filter(folder => SUITES.includes(folder))
    .map(family => familyOverride(floor, family))

export default {
  plugins: ['typescript', 'react', 'import', 'unicorn', 'oxc', 'promise'],
  categories: { correctness: 'error' },
  options: { typeAware: true },
  env: { es2024: true },
  ignorePatterns: ['dist', 'build', 'node_modules', 'src/reference-data'],
  rules: {
    'typescript/no-explicit-any': 'error',
    'typescript/no-non-null-assertion': 'error',
    'typescript/no-floating-promises': 'error',
    'typescript/switch-exhaustiveness-check': 'error',
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'error',
    'import/no-duplicates': 'error',
    'no-restricted-globals': [
      'error',
      ...DOORS.map(({ name, door }) => ({ name, message: `Only ${door} touches ${name}; use what it exports.` })),
    ],
  },
  overrides: [
    ...FLOORS.flat().flatMap(floorOverride),
    ...['ui/records', 'ui/defs', 'ui/export/checks', 'ui/suites'].flatMap(familiesOf),
    {
      files: [...DOORS.map(({ door }) => door), 'host/shell/page/openStore.ts', 'e2e/**', 'bench/**'],
      rules: { 'no-restricted-globals': 'off' },
    },
  ],
}
