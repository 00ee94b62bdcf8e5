import { nameOf } from '#ui/records/recordNames.ts'
import { deleteDraft } from './drafts.ts'
import { draftRepository } from './repositories.ts'

export const DRAFT_AUTOSAVE_DELAY_MS = 1500
const DRAFT_LIFETIME_MS = 7 * 24 * 60 * 60 * 1000

export interface DraftSource {
  /** Null while the form holds nothing that is unsaved. */
  record: object | null | undefined
  entityType: string
  entityId: string
  entityName: string
}

export type SaveStatus = 'idle' | 'saving' | 'saved' | 'error'

/**
 * Keeps one draft for one visit to a form, written when the form has rested a moment after its last change, or is left.
 * Drafts of earlier visits are left alone.
 */
export class DraftAutosave {
  readonly #onStatus: (status: SaveStatus) => void
  #timer: ReturnType<typeof setTimeout> | undefined
  #waiting: DraftSource | undefined
  #draftId: string | undefined

  /** With the id of a draft, this visit goes on with that one. */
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

  /** Writes at once what still waits: the form is being left. */
  flush(): void {
    clearTimeout(this.#timer)
    const waiting = this.#waiting
    this.#waiting = undefined
    if (waiting) void this.#save(waiting)
  }

  /** Nothing of this visit is unsaved any more. */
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
