import { messageOf } from '#ui/records/messageOf.ts'
import { type Tasks, tasks } from './tasks.ts'

/** One piece of work, as the page sends it. */
export interface TaskMessage<Name extends keyof Tasks = keyof Tasks> {
  id: number
  name: Name
  input: Parameters<Tasks[Name]>[0]
}

export type TaskAnswer = { id: number; output: unknown } | { id: number; error: string }

async function run({ id, name, input }: TaskMessage): Promise<TaskAnswer> {
  try {
    // The page's types have paired the name with its input.
    return { id, output: await (tasks[name] as (input: unknown) => Promise<unknown>)(input) }
  } catch (error) {
    return { id, error: messageOf(error) }
  }
}

addEventListener('message', async ({ data }: MessageEvent<TaskMessage>) => {
  const answer = await run(data)
  const bytes = 'output' in answer && answer.output instanceof Uint8Array ? [answer.output.buffer] : []
  postMessage(answer, { transfer: bytes })
})
