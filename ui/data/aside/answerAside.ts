import { messageOf } from '#ui/records/messageOf.ts'

/** Pieces of work by their names. Each takes one value and answers one that can be sent between threads. */
export type AsideTasks = Readonly<Record<string, (input: never) => Promise<unknown>>>

/** One piece of work, as the page sends it. */
export interface AsideMessage {
  id: number
  name: string
  input: unknown
}

export type AsideAnswer = { id: number; output: unknown } | { id: number; error: string }

async function run(tasks: AsideTasks, { id, name, input }: AsideMessage): Promise<AsideAnswer> {
  try {
    // The page's types have paired the name with its input.
    return { id, output: await tasks[name]?.(input as never) }
  } catch (error) {
    return { id, error: messageOf(error) }
  }
}

/** Makes this thread the one that does these tasks for the page. */
export function answerAside(tasks: AsideTasks): void {
  addEventListener('message', async ({ data }: MessageEvent<AsideMessage>) => {
    const answer = await run(tasks, data)
    const bytes = 'output' in answer && answer.output instanceof Uint8Array ? [answer.output.buffer] : []
    postMessage(answer, { transfer: bytes })
  })
}
