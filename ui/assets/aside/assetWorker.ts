/*
 * Answers the calls of `runAside` by running `tasks` in a worker.
 */
import { answerAside } from '#ui/data/aside/answerAside.ts'
import { tasks } from './tasks.ts'

answerAside(tasks)
