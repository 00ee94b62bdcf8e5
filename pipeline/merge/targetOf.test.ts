import { dirname } from 'node:path/posix'
import { expect, test } from 'vitest'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import { EXPORTERS } from '#ui/defs/exporters.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { SAMPLES } from '#ui/defs/samples.ts'
import type { ContentType } from '#ui/records/contentTypes.ts'
import { fileNameOf } from '../places.ts'
import { isGamesOwn, targetOf } from './targetOf.ts'

const write = <T extends ContentType>(type: T) => EXPORTERS[type](SAMPLES[type].record, () => SAMPLE_STOCK_CLASS)

test.each(Object.keys(SAMPLES) as ContentType[])('%s: a deploy merges each fragment into the file it names', type => {
  // An injection isn't merged into a file: it describes a change to some powers.
  const fragments = write(type).filter(({ mergeTarget, filename }) => mergeTarget && !filename.endsWith('.json'))
  const merged = fragments.map(({ mergeTarget = '', filename, content }) => {
    const place = targetOf(`${dirname(mergeTarget)}/${filename}`, content)
    if (!place || !isMergedInto(fileNameOf(place))) return `${filename} is not merged`
    // A fragment goes into one of the game's lists, and a deploy must not create that list.
    return isGamesOwn(place) || !filename.includes('_FRAGMENT') ? place : `${filename} may replace the game's list`
  })
  expect(merged).toEqual(fragments.map(({ mergeTarget }) => `localdata/${mergeTarget}`))
})
