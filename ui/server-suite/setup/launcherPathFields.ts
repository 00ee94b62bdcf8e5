/*
 * Lists the folder fields of the setup page in the order in which they are drawn. The page takes
 * `key` out to read and write the path of that name and spreads the rest into the folder field as
 * props, so a property added here is passed on too.
 */
import type { LauncherPath } from '../folders/launcherPaths.ts'

interface LauncherPathField {
  key: LauncherPath
  label: string
  description: string
  placeholder: string
  /**
   * The page enables saving by `allFilled` and does not read this flag for it, so the two have to
   * agree on which folders are needed.
   */
  required: boolean
}

export const LAUNCHER_PATH_FIELDS: readonly LauncherPathField[] = [
  {
    key: 'creationsRoot',
    label: 'Custom Creations Folder',
    description: 'The directory where Tessmark exports your custom game content.',
    placeholder: 'C:\\...\\Tessmark\\Test\\Custom Creations',
    required: true,
  },
  {
    key: 'ouroRoot',
    label: 'Ouroboros Installation Folder',
    description: 'Root directory containing your Server, Client, and binning infrastructure.',
    placeholder: 'C:\\Users\\You\\Desktop\\Ouroboros-v2i210',
    required: true,
  },
  {
    key: 'mergeTool',
    label: 'Merge Pipeline Folder (Optional Override)',
    description:
      'Leave blank to use the bundled pipeline location automatically. Set only if you use a custom external merge tool path.',
    placeholder: 'Leave blank to use bundled merge pipeline path',
    required: false,
  },
  {
    key: 'clientRoot',
    label: 'Game Client Folder (Optional)',
    description: 'Custom client location. Leave blank if your Client resides within the Ouroboros folder.',
    placeholder: 'Leave blank to use <Ouroboros>\\Client',
    required: false,
  },
]
