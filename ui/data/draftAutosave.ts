import { nameOf } from '#ui/records/recordNames.ts'
import { deleteDraft } from './drafts.ts'
import { draftRepository } from './repositories.ts'

export const DRAFT_AUTOSAVE_DELAY_MS = 1500
const DRAFT_LIFETIME_MS = 7 * 24 * 60 * 60 * 1000

export interface DraftSource {
  /** The content of the form; null while nothing in it is unsaved. */
  record: object | null | undefined
  entityType: string
  entityId: string
  entityName: string
}

export type SaveStatus = 'idle' | 'saving' | 'saved' | 'error'

/**
 * Saves one draft for each visit to a form: a moment after the last change, and when the user leaves the form. Drafts
 * of earlier visits stay as they are.
 */
export class DraftAutosave {
  readonly #onStatus: (status: SaveStatus) => void
  #timer: ReturnType<typeof setTimeout> | undefined
  #waiting: DraftSource | undefined
  #draftId: string | undefined

  /** With the id of an existing draft, this visit saves into that one instead of a new one. */
  constructor(onStatus: (status: SaveStatus) => void, draftId?: string) {
    this.#onStatus = onStatus
    this.#draftId = draftId
  }

  changed(source: DraftSource): void {
    if (!source.record) return this.done()
    clearTimeout(this.#timer)
    this.#waiting = Object.keys(source.record).length > 0 ? source : undefined
    this.#timer = setTimeout(() => this.flush(), DRAFT_AUTOSAVE_DELAY_MS)
  }

  /** Saves a waiting change at once. Call it when the user leaves the form. */
  flush(): void {
    clearTimeout(this.#timer)
    const waiting = this.#waiting
    this.#waiting = undefined
    if (waiting) void this.#save(waiting)
  }

  /** Deletes the draft of this visit, because the form has no unsaved changes any more. */
  done(): void {
    clearTimeout(this.#timer)
    this.#waiting = undefined
    if (this.#draftId) void deleteDraft(this.#draftId)
    this.#draftId = undefined
  }

  async #save({ record, entityType, entityId, entityName }: DraftSource) {
    if (!record) return
    this.#onStatus('saving')
    const now = Date.now()
    const draft = {
      entityType,
      entityId,
      entityName: entityName || nameOf(record) || 'Unnamed',
      draftData: record,
      lastSaved: new Date(now).toISOString(),
      isRecovery: false,
      expiresAt: new Date(now + DRAFT_LIFETIME_MS).toISOString(),
    }
    try {
      const saved = await (this.#draftId ? draftRepository.update(this.#draftId, draft) : draftRepository.create(draft))
      this.#draftId = saved.id
      this.#onStatus('saved')
    } catch (error) {
      console.error('Failed to auto-save draft:', error)
      this.#onStatus('error')
    }
  }
}
