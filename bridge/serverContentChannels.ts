/*
 * Types the calls that read the server's canonical files and those that keep a profile in a
 * folder. The canonical calls name no folder, while the profile calls, apart from the one that
 * chooses a folder, carry its path with each request. The table at the end gives each channel its
 * method name.
 */
import type { Call, FolderPick, Trusting } from './call.ts'

interface ProfileFolder extends Trusting {
  folderPath: string
}

/** `profile.json`, or `changes/<name>.json`. */
interface ProfileFile extends ProfileFolder {
  relPath: string
}

/**
 * Nothing here writes: a canonical file is named by `fileName` alone and comes back as raw text,
 * so parsing is left to the caller.
 */
export interface CanonicalChannels {
  'server-content:read-canonical-file': Call<{ fileName: string }, { text: string }>
  'server-content:list-canonical-powersets': Call<undefined, { fileNames: readonly string[] }>
}

/**
 * `data` is `unknown` in both directions, so whoever reads a file must check its shape before
 * using it. `dirPath` admits only the literal `changes`; listing another folder needs a wider
 * type.
 */
export interface ProfileChannels {
  'server-content:choose-folder': Call<FolderPick | undefined, { folderPath: string | null }>
  /** `data` is null when the file does not exist. */
  'server-content:read-json': Call<ProfileFile, { data: unknown }>
  'server-content:write-json': Call<ProfileFile & { data: unknown }>
  'server-content:delete-file': Call<ProfileFile>
  'server-content:list-json': Call<ProfileFolder & { dirPath: 'changes' }, { fileNames: readonly string[] }>
  'server-content:write-export': Call<
    ProfileFolder & { files: readonly { relativePath: string; content: string }[] },
    { written: number }
  >
  /** `kept` is the `export` folder if others have made it. */
  'server-content:delete-profile': Call<ProfileFolder, { kept: string | null }>
}

/**
 * `satisfies` rejects a channel that neither interface declares, but doesn't notice a declared
 * channel that has no method here.
 */
export const SERVER_CONTENT_METHODS = {
  chooseFolder: 'server-content:choose-folder',
  readCanonicalFile: 'server-content:read-canonical-file',
  listCanonicalPowersetFiles: 'server-content:list-canonical-powersets',
  readJson: 'server-content:read-json',
  writeJson: 'server-content:write-json',
  deleteFile: 'server-content:delete-file',
  listJson: 'server-content:list-json',
  writeExport: 'server-content:write-export',
  deleteProfile: 'server-content:delete-profile',
} as const satisfies Record<string, keyof CanonicalChannels | keyof ProfileChannels>
