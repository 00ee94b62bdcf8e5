import { messageOf } from '#ui/records/messageOf.ts'

/** The tasks of a worker thread, by name. Each takes and returns one value that can be sent between threads. */
export type WorkerTasks = Readonly<Record<string, (input: never) => Promise<unknown>>>

/** A request of the page to run one task. */
export interface TaskMessage {
  id: number
  name: string
  input: unknown
}

export type TaskAnswer = { id: number; output: unknown } | { id: number; error: string }

async function run(tasks: WorkerTasks, { id, name, input }: TaskMessage): Promise<TaskAnswer> {
  try {
    // The page's types have paired the name with its input.
    return { id, output: await tasks[name]?.(input as never) }
  } catch (error) {
    return { id, error: messageOf(error) }
  }
}

/** Runs these tasks for the page. Call it in the worker thread. */
export function answerTasks(tasks: WorkerTasks): void {
  addEventListener('message', async ({ data }: MessageEvent<TaskMessage>) => {
    const answer = await run(tasks, data)
    const bytes = 'output' in answer && answer.output instanceof Uint8Array ? [answer.output.buffer] : []
    postMessage(answer, { transfer: bytes })
  })
}
