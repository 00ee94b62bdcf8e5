/*
 * Checks the page's bridge object over a transport that lives in memory. Calls come back as the
 * channel and input they were sent with, and events are sent by hand, so the tests see just what
 * the bridge passes on.
 */
import { expect, test } from 'vitest'
import { createBridge } from './createBridge.ts'

/** A transport that answers each call with what it was given, and keeps the listeners. */
function createTransport() {
  const listeners = new Map<string, ((data: unknown) => void)[]>()
  return {
    invoke: async (channel: string, input: unknown) => ({ channel, input }),
    // A new callback joins the earlier ones rather than replacing them, so subscribing twice is
    // heard twice.
    subscribe: (event: string, callback: (data: unknown) => void) =>
      void listeners.set(event, [...(listeners.get(event) ?? []), callback]),
    unsubscribeAll: (event: string) => void listeners.delete(event),
    send: (event: string, data: unknown) => listeners.get(event)?.forEach(callback => callback(data)),
  }
}

test('the developer flavor adds its groups and methods', () => {
  // Counts the methods in each group. An entry that is itself a function, such as `openExternal`,
  // has no keys and counts as 0.
  const groups = (flavor: 'public' | 'developer') =>
    Object.entries(createBridge(createTransport(), flavor)).map(([name, group]) => [name, Object.keys(group).length])

  expect(groups('public')).toEqual([
    ['supportHub', 5],
    ['openExternal', 0],
    ['onNotice', 0],
    ['updater', 6],
    ['launcher', 26],
    ['serverContent', 9],
    ['assetViewer', 13],
  ])
  // `supportHub` grows from 5 to 10 because the developer table merges its own methods into the
  // public group.
  expect(Object.fromEntries(groups('developer'))).toMatchObject({
    supportHub: 10,
    devPanel: 1,
    supportBot: 4,
    updateCenter: 10,
  })
})

test('calls and events pass unchanged, and one removal ends every subscription', async () => {
  const transport = createTransport()
  const heard: unknown[] = []
  // `Object` loosens the type, so the test can call developer groups without checking that they
  // exist.
  const { launcher, devPanel, openExternal } = Object(createBridge(transport, 'developer'))

  expect(await launcher.openPath({ path: '/a' })).toEqual({ channel: 'launcher:open-path', input: { path: '/a' } })
  // Two arguments travel as one array, while a single argument travels as it is.
  expect(await devPanel.invoke('run', { fast: true })).toEqual({
    channel: 'devpanel:invoke',
    input: ['run', { fast: true }],
  })
  expect(await openExternal('https://x')).toEqual({ channel: 'open-external-url', input: 'https://x' })

  launcher.onProcessOutput((data: unknown) => heard.push(data))
  launcher.onProcessOutput((data: unknown) => heard.push(data))
  launcher.onProcessExited((data: unknown) => heard.push(data))
  transport.send('launcher:process-output', 'chunk')
  launcher.removeProcessListeners()
  transport.send('launcher:process-output', 'late')
  transport.send('launcher:process-exited', 'late')
  expect(heard).toEqual(['chunk', 'chunk'])
})
