import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { ContentType } from '#ui/records/contentTypes.ts'
import { EXPORTERS } from './exporters.ts'
import { SAMPLES } from './samples.ts'

const writeSample = <T extends ContentType>(type: T) => EXPORTERS[type](SAMPLES[type].record)

test.each(Object.keys(SAMPLES) as ContentType[])('%s: the sample is written as the files in its folder', type => {
  const folder = new URL(`./samples/${type}/`, import.meta.url)
  const { files } = SAMPLES[type]
  expect(files.map(({ filename }) => filename).toSorted()).toEqual(readdirSync(folder).toSorted())
  expect(writeSample(type)).toEqual(
    files.map(file => ({ ...file, content: readFileSync(new URL(file.filename, folder), 'utf8') })),
  )
})
