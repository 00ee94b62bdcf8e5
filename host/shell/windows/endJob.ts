/*
 * Ends a Windows job by its name. The job is opened with no more than the right to terminate it,
 * and its processes then exit with code 1.
 */
import koffi from 'koffi'

const MAY_END_IT = 8
const EXIT_CODE = 1

const kernel = koffi.load('kernel32.dll')
const openJob = kernel.func('intptr_t __stdcall OpenJobObjectW(uint32_t access, int inherit, str16 name)')
const terminate = kernel.func('int __stdcall TerminateJobObject(intptr_t job, uint32_t exitCode)')

/** Ends every process of a job at once. */
export function endJob(name: string): null {
  const job = openJob(MAY_END_IT, 0, name)
  if (!job || !terminate(job, EXIT_CODE)) throw new Error('The job could not be ended.')
  return null
}
