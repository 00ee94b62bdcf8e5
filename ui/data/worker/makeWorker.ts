import type { TaskAnswer, TaskMessage, WorkerTasks } from './answerTasks.ts'

interface Waiting {
  resolve(output: never): void
  reject(error: Error): void
}

/**
 * Returns a function that runs heavy tasks in another thread, so that the page can still react to its user. `start`
 * starts that thread, at the first task; it must call `answerTasks` with the same tasks. `tooMuch` is the error message
 * for a task that the thread did not survive.
 */
export function makeWorker<Tasks extends WorkerTasks>(start: () => Worker, tooMuch: string) {
  const waiting = new Map<number, Waiting>()
  let worker: Worker | undefined
  let lastId = 0

  function startWorker(): Worker {
    const started = start()
    started.addEventListener('message', ({ data }: MessageEvent<TaskAnswer>) => {
      const task = waiting.get(data.id)
      waiting.delete(data.id)
      if ('error' in data) task?.reject(new Error(data.error))
      else task?.resolve(data.output as never)
    })
    // A worker that ran out of memory sends no more answers; the next task starts a new one.
    started.addEventListener('error', () => {
      started.terminate()
      worker = undefined
      for (const task of waiting.values()) task.reject(new Error(tooMuch))
      waiting.clear()
    })
    return started
  }

  return <Name extends keyof Tasks & string>(
    name: Name,
    input: Parameters<Tasks[Name]>[0],
  ): Promise<Awaited<ReturnType<Tasks[Name]>>> => {
    worker ??= startWorker()
    const id = ++lastId
    worker.postMessage({ id, name, input } satisfies TaskMessage)
    return new Promise((resolve, reject) => waiting.set(id, { resolve, reject }))
  }
}
