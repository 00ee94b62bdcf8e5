/*
 * Answers the asset tasks in the worker thread that `runInWorker` starts.
 */
import { answerTasks } from '#ui/data/worker/answerTasks.ts'
import { tasks } from './tasks.ts'

answerTasks(tasks)
