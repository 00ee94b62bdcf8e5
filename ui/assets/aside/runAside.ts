import type { TaskAnswer, TaskMessage } from './assetWorker.ts'
import type { Tasks } from './tasks.ts'

type Output<Name extends keyof Tasks> = Awaited<ReturnType<Tasks[Name]>>

interface Waiting {
  resolve(output: never): void
  reject(error: Error): void
}

const waiting = new Map<number, Waiting>()
let worker: Worker | undefined
let lastId = 0

function startWorker(): Worker {
  const started = new Worker(new URL('./assetWorker.ts', import.meta.url), { type: 'module' })
  started.addEventListener('message', ({ data }: MessageEvent<TaskAnswer>) => {
    const task = waiting.get(data.id)
    waiting.delete(data.id)
    if ('error' in data) task?.reject(new Error(data.error))
    else task?.resolve(data.output as never)
  })
  // A worker that ran out of memory answers nothing more; the next task gets a new one.
  started.addEventListener('error', () => {
    started.terminate()
    worker = undefined
    for (const task of waiting.values()) task.reject(new Error('This asset is too much for the program.'))
    waiting.clear()
  })
  return started
}

/** Has heavy work done in another thread, while the page goes on answering its user. */
export function runAside<Name extends keyof Tasks>(
  name: Name,
  input: TaskMessage<Name>['input'],
): Promise<Output<Name>> {
  worker ??= startWorker()
  const id = ++lastId
  worker.postMessage({ id, name, input } satisfies TaskMessage<Name>)
  return new Promise((resolve, reject) => waiting.set(id, { resolve, reject }))
}
