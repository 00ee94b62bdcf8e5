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

function importsOverride(folder) {
  const others = mayNotReach(folder)
  if (others.length === 0) return []
  const names = others.join('|')
  const relative = others.map(other => (folder.startsWith('ui/') ? other.replace('ui/', '') : other)).join('|')
  return [
    {
      files: [`${folder}/**`],
      rules: {
        'no-restricted-imports': [
          'error',
          {
            patterns: [
              {
                regex: `^#(${names})/|^(\\.\\./)+(ui/)?(${relative})/`,
                message: `${folder} imports only floors below it. Move the shared piece down, or hand it in as an argument.`,
              },
            ],
          },
        ],
      },
    },
  ]
}

/** A suite stands alone: what two of them need lies on a floor below. */
const SUITES = [
  'archetypes',
  'animations',
  'crafting',
  'enhancements',
  'hub',
  'incarnates',
  'inherent-powers',
  'inspirations',
  'npcs',
  'powersets',
  'temporary-powers',
]

const suiteOverride = suite => {
  const others = SUITES.filter(other => other !== suite).join('|')
  const above = mayNotReach('ui/suites').join('|')
  return {
    files: [`ui/suites/${suite}/**`],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: `^#ui/suites/(${others})/|^(\\.\\./)+(${others})/`,
              message:
                'One suite does not import another. Move the shared piece below the suites, or hand it in from ui/shell.',
            },
            {
              regex: `^#(${above})/`,
              message:
                'A suite imports only floors below it. Move the shared piece down, or hand it in as an argument.',
            },
          ],
        },
      ],
    },
  }
}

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
    'no-restricted-globals': [
      'error',
      ...DOORS.map(({ name, door }) => ({ name, message: `Only ${door} touches ${name}; use what it exports.` })),
    ],
  },
  overrides: [
    ...FLOORS.flat().flatMap(importsOverride),
    ...SUITES.map(suiteOverride),
    {
      files: [...DOORS.map(({ door }) => door), 'host/shell/page/openStore.ts', 'e2e/**', 'bench/**'],
      rules: { 'no-restricted-globals': 'off' },
    },
  ],
}
