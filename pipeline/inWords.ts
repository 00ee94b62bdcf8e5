import { messageOf } from '#host/answer.ts'

/** What went wrong, for someone who has never heard of system errors. */
export const inWords = (error: unknown): string => messageOf(error, 'Something went wrong.')
