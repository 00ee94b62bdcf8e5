import { draftRepository } from './repositories.ts'
import { nameOf } from '#ui/records/recordNames.ts'

export const DRAFT_AUTOSAVE_DELAY_MS = 1500
const DRAFT_LIFETIME_MS = 7 * 24 * 60 * 60 * 1000

export interface DraftSource {
  record: object | null | undefined
  entityType: string
  entityId: string
  entityName: string
}

export type SaveStatus = 'idle' | 'saving' | 'saved' | 'error'

/**
 * Keeps one draft for one visit to a form, written when the form has rested a moment after its last change. Drafts of
 * earlier visits are left alone.
 */
export class DraftAutosave {
  readonly #onStatus: (status: SaveStatus) => void
  #timer: ReturnType<typeof setTimeout> | undefined
  #draftId: string | undefined

  constructor(onStatus: (status: SaveStatus) => void) {
    this.#onStatus = onStatus
  }

  changed(source: DraftSource): void {
    this.stop()
    this.#timer = setTimeout(() => void this.#save(source), DRAFT_AUTOSAVE_DELAY_MS)
  }

  stop(): void {
    clearTimeout(this.#timer)
  }

  async #save({ record, entityType, entityId, entityName }: DraftSource) {
    if (!record || Object.keys(record).length === 0) return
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
