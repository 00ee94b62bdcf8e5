/*
 * Defines the record of an incarnate slot and makes blank ones, which start enabled.
 */
import type { DefFields } from './defValue.ts'

export interface IncarnateSlot {
  slotKey: string
  displayName: string
  description: string
  enabled: boolean
  uiOrder: number
  defaultExpType: string
  schemaVersion: number
  extras: { rawSource: string; unknownFields: DefFields }
}

export const newIncarnateSlot = (): IncarnateSlot => ({
  slotKey: '',
  displayName: '',
  description: '',
  enabled: true,
  uiOrder: 0,
  defaultExpType: '',
  schemaVersion: 1,
  extras: { rawSource: '', unknownFields: {} },
})

/**
 * Shared by all its users, and `Readonly` doesn't reach into `extras`; a slot to edit comes from
 * `newIncarnateSlot`.
 */
export const DEFAULT_INCARNATE_SLOT: Readonly<IncarnateSlot> = newIncarnateSlot()
