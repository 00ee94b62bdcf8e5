/*
 * Makes the file dialog fail and checks both results: the caller gets null, and the page is sent a
 * notice with the reason.
 */
import { expect, test, vi } from 'vitest'
import type { HostNotice } from '#bridge/hostNotice.ts'
import { pickPath } from './pickPath.ts'
import { createTestHost } from './testHost.ts'

test('a dialog that cannot be shown answers like a cancelled one, and the user is told what is missing', async () => {
  // Keeps the expected error out of the test's output.
  vi.spyOn(console, 'error').mockReturnValue()
  const { security, shell, events } = createTestHost()
  const missing = 'No dialog program was found. Install zenity or kdialog.'
  expect(await pickPath({ security, shell }, () => Promise.reject(new Error(missing)))).toBeNull()
  expect(events).toEqual([{ event: 'host:notice', data: { about: 'dialog', text: missing } satisfies HostNotice }])
})
