import type { BrowserConnection } from './browserConnection.ts'
import { HOST_BINDING, type HostMessage, type PageSetup, RECEIVE_GLOBAL } from './page/setup.ts'
import { isOwnPage } from './pageAddress.ts'
import type { PageCallEvents } from './pageCalls.ts'
import { createPageCalls } from './pageCalls.ts'
import type { RecordsCopy } from './recordsCopy.ts'

/**
 * How long the browser may take to report a change of the page's store. It needs milliseconds, unless it is very busy.
 */
const TELLING_MS = 500

export interface PageSettings {
  startAddress: string
  userAgent: string
  /** The script that runs before the page's own. */
  script: string
  setup: PageSetup
}

export type PageSession = ReturnType<typeof openPageSession>

/** Connects the host to the page: answers its calls, copies its records, and keeps it at its address. */
export function openPageSession(
  connection: BrowserConnection,
  { sessionId, targetId }: { sessionId: string; targetId: string },
  { startAddress, userAgent, script, setup }: PageSettings,
  records: RecordsCopy,
  events: Omit<PageCallEvents, 'stored'>,
) {
  const calls = createPageCalls({ ...events, stored: expectChange })
  /** The page's own script context, as long as the main frame shows the program. */
  let page: { id: number; uniqueId: string } | undefined
  let shownAddress = ''
  let wasThere = false
  /** The keys whose change the page has reported, but the browser hasn't yet. */
  const untold = new Set<string>()

  const send: BrowserConnection['send'] = (method, params) => connection.send(method, params, sessionId)

  async function tell(message: HostMessage, uniqueContextId: string): Promise<void> {
    const expression = `${RECEIVE_GLOBAL}(${JSON.stringify(JSON.stringify(message))})`
    // Nobody is left to be told when the page has been reloaded or closed.
    await send('Runtime.evaluate', { expression, uniqueContextId }).catch(() => undefined)
  }

  const listen: BrowserConnection['on'] = (event, listener) =>
    connection.on(event, (params, from) => {
      if (from === sessionId) listener(params, from)
    })

  listen('Runtime.executionContextCreated', ({ context }) => {
    const { frameId, isDefault } = context.auxData ?? {}
    if (frameId === targetId && isDefault === true) page = { id: context.id, uniqueId: context.uniqueId }
  })

  listen('Runtime.bindingCalled', ({ name, payload, executionContextId }) => {
    const asker = page
    if (name !== HOST_BINDING || executionContextId !== asker?.id || !isOwnPage(startAddress, shownAddress)) return
    calls.receive(asker.uniqueId, payload).then(
      message => void (message && tell(message, asker.uniqueId)),
      error => console.error('[DEBUG_LOG] A call of the page was not answered:', error),
    )
  })

  listen('Page.frameNavigated', ({ frame }) => {
    if (frame.parentId !== undefined) return
    shownAddress = frame.url
    wasThere ||= isOwnPage(startAddress, shownAddress)
    calls.forget()
  })

  listen('Page.domContentEventFired', () => {
    if (isOwnPage(startAddress, shownAddress)) void takeRecords()
    else if (wasThere) goBack().catch(() => undefined)
  })

  listen('Page.loadEventFired', () => {
    // Otherwise going back would lead to the empty start page.
    if (isOwnPage(startAddress, shownAddress)) send('Page.resetNavigationHistory').catch(() => undefined)
  })

  /** Takes over one change; the text is null when it was removed. */
  function takeChange(key: string, text: string | null) {
    untold.delete(key)
    if (text === null) records.remove(key)
    else records.set(key, text)
  }

  const isRecordOfPage = ({ isLocalStorage }: { isLocalStorage: boolean }) => isLocalStorage
  listen(
    'DOMStorage.domStorageItemAdded',
    item => isRecordOfPage(item.storageId) && takeChange(item.key, item.newValue),
  )
  listen(
    'DOMStorage.domStorageItemUpdated',
    item => isRecordOfPage(item.storageId) && takeChange(item.key, item.newValue),
  )
  listen('DOMStorage.domStorageItemRemoved', item => isRecordOfPage(item.storageId) && takeChange(item.key, null))
  listen('DOMStorage.domStorageItemsCleared', item => isRecordOfPage(item.storageId) && records.clear())

  /**
   * Waits for the browser to report a change, and otherwise asks the page itself. After a full disk has failed the
   * browser a few times, it reports no changes any more.
   */
  function expectChange(key: string) {
    untold.add(key)
    setTimeout(() => untold.has(key) && void askForChange(key).catch(() => undefined), TELLING_MS).unref()
  }

  async function askForChange(key: string) {
    const expression = `localStorage.getItem(${JSON.stringify(key)})`
    const { result } = await send('Runtime.evaluate', { expression, ...(page && { uniqueContextId: page.uniqueId }) })
    // Another document in the page's place has no store, and gives neither a text nor null.
    if (typeof result.value === 'string' || result.value === null) takeChange(key, result.value)
  }

  /**
   * Loads the page. It is tried again when aborted: the browser may still be loading its own first page, which then
   * replaces the program's.
   */
  async function navigate(triesLeft = 5): Promise<string | undefined> {
    const { errorText } = await send('Page.navigate', { url: startAddress })
    return errorText === 'net::ERR_ABORTED' && triesLeft > 0 ? navigate(triesLeft - 1) : errorText
  }

  /** Copies everything in the browser's store. Single changes are only reported a moment after they were made. */
  async function takeRecords() {
    if (!isOwnPage(startAddress, shownAddress)) return
    const storageId = { storageKey: startAddress, isLocalStorage: true }
    const stored = await send('DOMStorage.getDOMStorageItems', { storageId }).catch(() => undefined)
    if (stored) records.replaceAll(stored.entries)
  }

  /** Returns to the page after a document that it has made itself, such as a blob, took its place. */
  async function goBack() {
    const { currentIndex, entries } = await send('Page.getNavigationHistory')
    const before = entries.slice(0, currentIndex).findLast(({ url }) => isOwnPage(startAddress, url))
    if (before) await send('Page.navigateToHistoryEntry', { entryId: before.id })
    else await navigate()
  }

  const gone = new Promise<void>(resolve => {
    connection.on('Target.detachedFromTarget', detached => detached.sessionId === sessionId && resolve())
  })

  return {
    /** Installs the bridge and the guards, which run before the page's own scripts. No document may load earlier. */
    async guard() {
      const source = `{const tessmarkSetup=${JSON.stringify(setup)};${script}}`
      await Promise.all([
        send('Page.enable'),
        send('Runtime.enable'),
        send('DOMStorage.enable'),
        send('Runtime.addBinding', { name: HOST_BINDING }),
        send('Emulation.setUserAgentOverride', { userAgent }),
        send('Page.addScriptToEvaluateOnNewDocument', { source }),
      ])
    },

    /** Loads the page. Returns an error text if that fails. */
    load: () => navigate(),

    async sendEvent(event: string, data: unknown) {
      if (page && isOwnPage(startAddress, shownAddress)) await tell({ kind: 'event', event, data }, page.uniqueId)
    },

    /** Closes the page as its window's button does, so that it can still store its last changes. */
    async close() {
      await takeRecords()
      // Its user may have closed it already.
      send('Page.close').catch(() => undefined)
      await gone
    },

    async giveFile(path: string, inputId: string) {
      const { result } = await send('Runtime.evaluate', {
        expression: `document.getElementById(${JSON.stringify(inputId)})`,
      })
      if (!result.objectId) throw new Error('The page has no place for this file.')
      await send('DOM.setFileInputFiles', { files: [path], objectId: result.objectId })
    },

    takeAnswerPiece: (path: string) => calls.takeAnswerPiece(path),
  }
}
