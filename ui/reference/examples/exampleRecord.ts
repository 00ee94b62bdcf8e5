import type { StarterExample } from '../library/referenceIndex.ts'

export const EXAMPLE_SOURCE_TYPES = {
  template: 'template',
  referenceLibrary: 'referenceLibrary',
  localFile: 'localFile',
} as const

/** The kinds of content that have templates and starter examples. */
export const EXAMPLE_CONTENT_TYPES = {
  powerset: 'powerset',
  archetype: 'archetype',
  inherent: 'inherent',
  temporary: 'temporary',
  incarnate: 'incarnate',
  npc: 'npc',
  animation: 'animation',
} as const

export const EXAMPLE_DIFFICULTIES = {
  beginner: 'Beginner',
  intermediate: 'Intermediate',
  advanced: 'Advanced',
} as const

export type ExampleContentType = keyof typeof EXAMPLE_CONTENT_TYPES
export type ExampleDifficulty = (typeof EXAMPLE_DIFFICULTIES)[keyof typeof EXAMPLE_DIFFICULTIES]

/** The data of a starter example: the text that a draft is made from, and the facts for cards and details. */
export type ReferenceExampleData = Omit<
  StarterExample,
  'id' | 'workflowType' | 'contentType' | 'title' | 'description' | 'difficulty' | 'tags'
>

/** Something that a new record can start from, as cards and dialogs show it. */
interface ExampleOf<SourceType, Data> {
  id: string
  name: string
  contentType: ExampleContentType
  sourceType: SourceType
  description: string
  sourceRef: string
  filePath: string
  tags: readonly string[]
  difficulty: ExampleDifficulty
  data: Data
}

/** A template contains the record that a draft starts with. */
export type BuiltInTemplate = ExampleOf<'template', object>
export type ReferenceExample = ExampleOf<'referenceLibrary', ReferenceExampleData>
export type ExampleRecord = BuiltInTemplate | ReferenceExample

type Needed = 'id' | 'name' | 'contentType' | 'sourceType' | 'data'

/** Fills in the missing fields of an example, and drops unknown ones. */
export const normalizeExample = <Example extends ExampleRecord>({
  id,
  name,
  contentType,
  sourceType,
  description = '',
  sourceRef = '',
  filePath = '',
  tags = [],
  difficulty = EXAMPLE_DIFFICULTIES.beginner,
  data,
}: Pick<Example, Needed> & Partial<Example>) => ({
  id,
  name,
  contentType,
  sourceType,
  description,
  sourceRef,
  filePath,
  tags,
  difficulty,
  data,
})
