/*
 * Builds a small server tree on disk from a table of paths and texts, and hands back functions to
 * inspect and alter it. One `write` helper does all the writing, so the first files, later
 * changes, exports and the binner command share the same encoding and overwriting. A snapshot is
 * read from disk at each call, so two of them, taken before and after some work, can be compared.
 * The binner script in the tree is only text until the command from `setBinner` is run.
 */
import { mkdirSync, readFileSync, readdirSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join, sep } from 'node:path'

/**
 * Relative to the server's root. The keys of `SERVER` and `binRoot` both build on it, so they have
 * to change together.
 */
const BIN = 'i2401-bin-server-develop'
const DEFS = `${BIN}/bin/localdata/data/Defs`

/** Stands in for a real binner: packs everything in `localdata` into one file, and fails at a certain word. */
const BINNER = `
import { existsSync, mkdirSync, readFileSync, readdirSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
const { LOCALDATA, BINNED } = process.env
const files = readdirSync(LOCALDATA, { recursive: true }).toSorted().map(file => join(LOCALDATA, file))
const text = files.filter(file => statSync(file).isFile()).map(file => readFileSync(file, 'utf8')).join('')
mkdirSync(join(BINNED, 'data', 'bin'), { recursive: true })
writeFileSync(join(BINNED, 'data', 'bin', 'new.bin'), 'half')
console.log('Binning { ' + text.length)
while (existsSync(join(BINNED, '..', 'wait'))) await new Promise(resolve => setTimeout(resolve, 20))
if (text.includes(process.argv[2] ?? 'BROKEN')) process.exit(3)
writeFileSync(join(BINNED, 'data', 'bin', 'powers.bin'), text)
writeFileSync(join(BINNED, 'data', 'bin', 'new.bin'), text)
`

/** A made-up server, with a little of everything that a real one has. */
const SERVER: Readonly<Record<string, string>> = {
  'Server/data/bin/powers.bin': 'old',
  'Server/players.db': 'players',
  'Client/data/bin/powers.bin': 'old',
  [`${BIN}/bin/binner.mjs`]: BINNER,
  [`${BIN}/bin/serverdata/defs/powers/Inspirations.powersets`]: 'PowerSet Inspirations.Small\n{\n\tName "Small"\n}\n',
  [`${BIN}/binned/data/bin/powers.bin`]: 'old',
  [`${BIN}/backups/nightly/server.zip`]: "the server's own",
  [`${DEFS}/classes.def`]: 'include defs/classes/PC_Blaster.def\r\n',
  [`${DEFS}/villain_classes.def`]: 'include defs/classes/V_PC_Brute.def\r\n',
  [`${DEFS}/TrackedSalvage.def`]: 'TrackedSalvage\n{\n\tSalvageName S_Merit\n}\n',
  [`${DEFS}/boostsets/boostsets.def`]: ' BoostSet\n{\n\tName Aegis\n}\n',
  [`${DEFS}/Invention/Salvage.salvage`]: 'Salvage\n{\n\tName S_Cog\n}\n',
  [`${DEFS}/Invention/Enhancements.recipe`]: 'DetailRecipe Cog\n{\n\tLevel 5\n}\n',
  [`${DEFS}/Powers/Temporary_Powers.powersets`]:
    'PowerSet Temporary_Powers.Temporary_Powers\r\n{\r\n\tName "Temporary_Powers"\r\n\r\n\tPowers Temporary_Powers.Temporary_Powers.Jet_Pack\r\n\tAvailable 4\r\n}\r\n',
  [`${DEFS}/Powers/Temporary_Powers_Temporary_Powers.powers`]:
    'Power Temporary_Powers.Temporary_Powers.Jet_Pack\r\n{\r\n\tName "Jet_Pack"\r\n\t// Caf\u00e9\r\n}\r\n',
  [`${DEFS}/Powers/Player_Temporary_Powers.categories`]:
    'PowerCategory Temporary_Powers\r\n{\r\n\tPowerSets Temporary_Powers.Temporary_Powers\r\n}\r\n',
  [`${DEFS}/Powers/Inherent.powersets`]: 'PowerSet Inherent.Inherent\n{\n\tName "Inherent"\n}\n',
  [`${DEFS}/Powers/Incarnate.powersets`]: 'PowerSet Incarnate.Judgement\n{\n\tName "Judgement"\n}\n',
}

/** Writes real files below a folder: a made-up server, and beside it a folder for the user's exports. */
export function makeServer(folder: string) {
  const ouroRoot = join(folder, 'Ouroboros')
  const creationsRoot = join(folder, 'Custom Creations')

  // Files that aren't named stay as they are; a path that exists already is overwritten.
  function write(root: string, files: Readonly<Record<string, string>>) {
    for (const [path, text] of Object.entries(files)) {
      mkdirSync(dirname(join(root, path)), { recursive: true })
      // One byte for each character: the é in `Café` becomes the single byte E9, which isn't valid
      // UTF-8. Characters above U+00FF would lose their high byte.
      writeFileSync(join(root, path), text, 'latin1')
    }
  }

  /** The server's own files and folders, with their texts. */
  function look(): Record<string, string> {
    const paths = readdirSync(ouroRoot, { recursive: true, encoding: 'utf8' }).toSorted()
    // Paths still have the platform's separator here, so the dot stands for either slash.
    // `backups/2024-01` is left out, and so is the `backups` folder itself, but
    // `backups/nightly/server.zip` stays.
    const own = paths.filter(path => !/_tessmark|backups.\d{4}-|backups$/.test(path))
    return Object.fromEntries(
      own.map(path => {
        const isFile = statSync(join(ouroRoot, path)).isFile()
        // A folder gets a slash as its text, so that even an empty one shows up in a comparison
        // and differs from an empty file.
        return [path.replaceAll(sep, '/'), isFile ? readFileSync(join(ouroRoot, path), 'latin1') : '/']
      }),
    )
  }

  write(ouroRoot, SERVER)
  // Not recursive, so it needs `folder`, which the line above has created if it was missing. It
  // throws if the exports folder exists: call this once for each folder.
  mkdirSync(creationsRoot)
  return {
    folder,
    ouroRoot,
    creationsRoot,
    binRoot: join(ouroRoot, BIN),
    look,
    /** Changes the server's own files. */
    change: (files: Readonly<Record<string, string>>) => write(ouroRoot, files),
    exportFiles: (files: Readonly<Record<string, string>>) => write(creationsRoot, files),
    /** Writes the command that starts the binner, as the user does in their data folder. */
    setBinner: (command = `"${process.execPath}" binner.mjs`) =>
      write(folder, { 'user-data/binner-command.txt': `${command}\r\n` }),
  }
}
