import { RECORDS_PATH } from './setup.ts'

/**
 * Fills the page's store from the host's copy before the page's first script can find it empty.
 * It waits for the answer on purpose: nothing may run in between.
 */
export function restoreRecords(copyIsNewer: boolean) {
  if (localStorage.length > 0 && !copyIsNewer) return

  const request = new XMLHttpRequest()
  request.open('GET', localStorage.length === 0 ? `${RECORDS_PATH}?empty` : RECORDS_PATH, false)
  request.send()
  if (request.status !== 200) return

  const records: [key: string, value: string][] = JSON.parse(request.responseText)
  localStorage.clear()
  for (const [key, value] of records) localStorage.setItem(key, value)
}
