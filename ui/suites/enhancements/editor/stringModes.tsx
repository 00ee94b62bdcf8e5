/*
 * Holds the wording and the colors for the modes of a text, shared by the mode choice and the
 * badge. An invalid format takes the place of the mode in the badge.
 */
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import type { StringFieldView, StringMode } from '#ui/records/enhancements/stringField.ts'

export const STRING_MODE_LABELS = [
  { value: 'inherited_reference', label: 'inherited reference' },
  { value: 'generated', label: 'generated P-string' },
  { value: 'pstring', label: 'p-string' },
  { value: 'literal', label: 'literal text' },
] as const satisfies readonly { value: StringMode; label: string }[]

/**
 * The Record type demands a tone for each StringMode, so a mode added to that type does not
 * compile until it has one here.
 */
const TONES: Readonly<Record<StringMode, StatusTone>> = {
  inherited_reference: 'default',
  generated: 'info',
  pstring: 'success',
  literal: 'default',
}

/** A badge that tells where the text of a display field comes from. */
export const StringModeBadge = ({ mode, invalidFormat }: Pick<StringFieldView, 'mode' | 'invalidFormat'>) =>
  invalidFormat ? (
    <StatusPill variant="error">invalid format</StatusPill>
  ) : (
    <StatusPill variant={TONES[mode]}>{STRING_MODE_LABELS.find(({ value }) => value === mode)?.label}</StatusPill>
  )
