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

/** The handlers of a group of channels. What the page sent is unknown until the handler has read it. */
export type HandlersOf<Group> = {
  [C in keyof Group]: Group[C] extends { gives: infer Answer } ? (input: unknown) => Promise<Answer> : never
}
