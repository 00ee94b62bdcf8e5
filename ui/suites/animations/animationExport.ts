/*
 * Defines the formats and destinations of an animation export, and makes the file for a format.
 * The lists serve as options for the dialog, and the types are derived from their values. One
 * function per format makes the text, and animationFile adds the name. Nothing is written or
 * downloaded here.
 */
import { animationFileStem } from '#ui/defs/animations/animationFiles.ts'
import { oneLine } from '#ui/defs/text/defText.ts'
import { makeFiles } from '#ui/export/makeFiles.ts'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import { nameOf } from '#ui/records/recordNames.ts'

/**
 * The value is also the file extension. "as const" keeps the values as literals, so that the types
 * below can be derived from them.
 */
export const ANIMATION_EXPORT_FORMATS = [
  {
    value: 'pfx',
    label: 'PFX',
    type: 'text/plain',
    description: "City of Heroes animation file. Drop into the server's AnimFX/ folder.",
  },
  {
    value: 'json',
    label: 'JSON',
    type: 'application/json',
    description: 'Full animation record, suitable for backup or re-import.',
  },
] as const

export type AnimationExportFormat = (typeof ANIMATION_EXPORT_FORMATS)[number]['value']

export const ANIMATION_EXPORT_DESTINATIONS = [
  { value: 'download', label: 'Download', description: 'Save to your Downloads folder as a single file.' },
  {
    value: 'creations',
    label: 'Custom Creations folder',
    description:
      "Write into the linked creation's folder so the merge pipeline picks it up. Mirrors the game's menu/Powers/AnimFX/ layout.",
  },
] as const

export type AnimationExportDestination = (typeof ANIMATION_EXPORT_DESTINATIONS)[number]['value']

/**
 * The record type demands a function for each format, so a format added to the list does not
 * compile until it has one here.
 */
const TEXTS: Readonly<Record<AnimationExportFormat, (animation: AnimationRecord, time?: string) => string>> = {
  pfx(animation, time) {
    // The name is put on one line, because anything after a line break would fall outside the
    // comment and be read as part of the effect file.
    const header = time
      ? `// Exported from ${APP_NAME} on ${time}\n// Source: ${oneLine(nameOf(animation) || 'animation')}\n\n`
      : ''
    // A record without fields gets the default ones. Only the first file is used, and if none is
    // made the content is just the header, or empty without a time.
    const [file] =
      makeFiles('Animation', { ...animation, fields: animation.fields ?? newAnimationFields() })?.files ?? []
    return header + (file?.content ?? '')
  },
  // Without a time the spread adds nothing, and the object holds the animation alone.
  json: (animation, time) =>
    JSON.stringify({ animation, ...(time && { exportedAt: time, exportedBy: APP_NAME, formatVersion: 1 }) }, null, 2),
}

/** Makes the export file of an animation. With a time, the file says when and by which program it was made. */
export const animationFile = (format: AnimationExportFormat, animation: AnimationRecord, time?: string) => ({
  filename: `${animationFileStem(animation)}.${format}`,
  content: TEXTS[format](animation, time),
})
