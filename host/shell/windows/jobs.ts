import koffi from 'koffi'

const MAY_LIST = 4
const MAY_END = 8
const PROCESS_IDS = 3
const EXIT_CODE = 1

/** Two small numbers come first: how many processes there are, and how many of them are listed. */
const HEAD_SIZE = 8
const ID_SIZE = 8
const MOST_LISTED = 1000

const kernel = koffi.load('kernel32.dll')
const open = kernel.func('intptr_t __stdcall OpenJobObjectW(uint32_t access, int inherit, str16 name)')
const query = kernel.func(
  'int __stdcall QueryInformationJobObject(intptr_t job, int kind, _Out_ uint8_t *answer, uint32_t size, void *length)',
)
const terminate = kernel.func('int __stdcall TerminateJobObject(intptr_t job, uint32_t exitCode)')

function openJob(name: string, access: number): unknown {
  const job: unknown = open(access, 0, name)
  if (!job) throw new Error('There is no such job.')
  return job
}

/** The numbers of all processes in a job, with blanks between them. */
export function listJob(name: string): string {
  const answer = Buffer.alloc(HEAD_SIZE + MOST_LISTED * ID_SIZE)
  if (!query(openJob(name, MAY_LIST), PROCESS_IDS, answer, answer.length, null)) {
    throw new Error('The job could not be read.')
  }
  const ids = Array.from({ length: answer.readUInt32LE(4) }, (_, place) =>
    answer.readBigUInt64LE(HEAD_SIZE + place * ID_SIZE),
  )
  return ids.join(' ')
}

/** Ends every process of a job at once. */
export function endJob(name: string): string {
  if (!terminate(openJob(name, MAY_END), EXIT_CODE)) throw new Error('The job could not be ended.')
  return 'ended'
}
