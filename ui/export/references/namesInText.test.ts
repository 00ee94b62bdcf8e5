/*
 * Guards the name search against run times that explode on long words.
 */
import { expect, test } from 'vitest'
import { namesInText } from './namesInText.ts'

test('a word of half a million letters holds nothing up', () => {
  const started = performance.now()
  // 125,000 times four characters make 500,000 without a dot, so only the last word matches.
  expect(namesInText(`${'a-a/'.repeat(125_000)} Inherent.Fury`)).toEqual(['Inherent.Fury'])
  expect(performance.now() - started).toBeLessThan(1000)
})
