/** The answer of nearly every channel. A failure's `error` is a sentence for the user; some failures also carry fields. */
export type BridgeResult<Fields = unknown, FailureFields = unknown> =
  | ({ ok: true } & Fields)
  | ({ ok: false; error: string } & Partial<FailureFields>)

/** One channel: what goes in, and what comes back as a `BridgeResult`. */
export interface Call<Takes, Fields = unknown, FailureFields = unknown> {
  takes: Takes
  gives: BridgeResult<Fields, FailureFields>
}

/** Folders that the user has stored, which the host approves before it checks the call's own paths. */
export interface Trusting {
  trustedRoots?: readonly string[]
}

export interface FolderPick {
  defaultPath?: string
}
