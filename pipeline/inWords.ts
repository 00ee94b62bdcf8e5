import { messageOf } from '#host/answer.ts'

/** The message of an error, for somebody who has never heard of system errors. */
export const inWords = (error: unknown): string => messageOf(error, 'Something went wrong.')
