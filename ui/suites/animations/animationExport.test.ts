/*
 * Checks the text of both export formats, and that the animation reader can read them back.
 */
import { expect, test } from 'vitest'
import { parseAnimationSource } from '#ui/defs/animations/readAnimation.ts'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { animationFile } from './animationExport.ts'

const TIME = '2026-07-28T09:15:02.123Z'
/**
 * The line break in the display name is there on purpose: the header must put it on one line, as
 * "Fire Bolt".
 */
const bolt = { ...newAnimation('Bolt'), displayName: 'Fire\nBolt', sourceTemplateId: 'Axe' }

test('an effect file says when and of what it was made, above the text of the preview', () => {
  const { filename, content } = animationFile('pfx', bolt, TIME)
  expect(filename).toBe('Bolt.pfx')
  expect(content).toBe(
    `// Exported from Tessmark on ${TIME}\n// Source: Fire Bolt\n\n${animationFile('pfx', bolt).content}`,
  )
  // The reader gets its display name from the header, so a change to the wording of the header can
  // break the import.
  expect(parseAnimationSource(content, null, { fileName: filename })).toMatchObject({ displayName: 'Fire Bolt' })
})

test('a record that has left as JSON comes back', () => {
  const { content } = animationFile('json', bolt, TIME)
  expect(JSON.parse(content)).toEqual({
    animation: bolt,
    exportedAt: TIME,
    exportedBy: 'Tessmark',
    formatVersion: 1,
  })
  expect(parseAnimationSource(content)).toMatchObject(bolt)
  // Without a time, the JSON has no keys besides the animation itself.
  expect(Object.keys(JSON.parse(animationFile('json', bolt).content))).toEqual(['animation'])
})
