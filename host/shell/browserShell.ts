/*
 * Starts a browser on a profile of the program's own, attaches to its one page over the debugging
 * connection and offers the result as the program's shell. Opening runs from the browser's start
 * through answering requests and finding the window to guarding and loading the page. The browser,
 * the page session and the ending flag are shared by the shell's methods, so quitting works at any
 * stage of the opening. Until the page session exists, events and files meant for it are dropped.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { findBrowsers, missingBrowserAdvice } from './browsers.ts'
import { browserSwitches } from './browserSwitches.ts'
import { keepOneWindow, keepWindowFitting, reportWindowOpen, showWindow } from './browserWindow.ts'
import { chooseFile, chooseFolder } from './dialogs.ts'
import { writeFirstPreferences } from './firstPreferences.ts'
import { openLink, openPath, revealFile } from './openers.ts'
import { PAGE_ADDRESS } from './pageAddress.ts'
import { answerRequests } from './pageRequests.ts'
import { type PageSession, openPageSession } from './pageSession.ts'
import { browserFolder, definitionsFolder, hasDisplay } from './places.ts'
import { openRecordsCopy } from './recordsCopy.ts'
import type { Shell, WindowEvents, WindowSettings } from './shell.ts'
import { type RunningBrowser, startBrowser } from './startBrowser.ts'
import { storeWrittenAt } from './storeAge.ts'

/**
 * How long the browser may take to end after being asked to, before it is killed. Together with
 * the wait for the page, quitting reaches the kill after at most about 9 seconds once the browser
 * is running.
 */
const CLOSING_MS = 5000
/**
 * How long the page may take to store its last changes as it closes. They would be lost if the browser ended sooner.
 */
const LAST_WORDS_MS = 4000

export interface BrowserShell extends Shell {
  /**
   * Brings the window to the front. Fails once the program is ending, even if the page still stores its last changes.
   */
  showWindow(): Promise<void>
}

/** Creates the shell that shows the program in a browser's window. */
export function createBrowserShell(folders: {
  userDataFolder: string
  programFolder: string
  resourcesFolder: string | undefined
}): BrowserShell {
  // Kept as a promise, so that quitting can wait for a browser that is still starting.
  let browser: Promise<RunningBrowser> | undefined
  let page: PageSession | undefined
  let isEnding = false
  // Does nothing until the window is attached, so a request to show it before then succeeds
  // without effect.
  let bringToFront = async () => {}
  // Set while the switches are made. It is read only after the browser has started.
  let storeTime = Infinity

  async function start(settings: WindowSettings): Promise<RunningBrowser> {
    const browsers = findBrowsers()
    if (browsers.length === 0) throw new Error(missingBrowserAdvice())
    const headless = !hasDisplay()
    if (headless) console.log('There is no display here: Tessmark runs without a window.')

    // The switches depend on the browser, since a snap needs another profile folder. The age of
    // the stored records is taken here, before the browser runs on that profile and may write to
    // it.
    return startBrowser(browsers, ({ isSnap }) => {
      const profileFolder = browserFolder(folders.userDataFolder, isSnap)
      storeTime = storeWrittenAt(profileFolder)
      writeFirstPreferences(profileFolder)
      return browserSwitches({
        ...settings,
        headless,
        development: settings.developmentAddress !== undefined,
        profileFolder,
        isRoot: process.getuid?.() === 0,
        extra: process.env.TESSMARK_BROWSER_ARGS ?? '',
      })
    })
  }

  async function openWindow(settings: WindowSettings, events: WindowEvents) {
    browser = start(settings)
    try {
      await openPage(browser, settings, events)
    } catch (error) {
      // Must be read before quitting, which sets the flag itself. A failure that comes from ending
      // the program during its start is not reported as an error.
      const wasAskedTo = isEnding
      await quit()
      if (!wasAskedTo) throw error
    }
  }

  async function openPage(starting: Promise<RunningBrowser>, settings: WindowSettings, events: WindowEvents) {
    const startAddress = settings.developmentAddress ?? PAGE_ADDRESS
    const [{ connection, userAgent, ended }, records, script] = await Promise.all([
      starting,
      openRecordsCopy(join(folders.userDataFolder, 'records.json'), fault => events.recordsAtRisk(fault)),
      readFile(join(folders.programFolder, 'build', 'host', 'page.js'), 'utf8'),
    ])

    // Registered before the window is looked for, so the end of the browser is noticed even if a
    // later step fails. The records are closed first, then the end is reported.
    void ended.then(async () => {
      await records.close()
      events.closed()
    })

    // The promise's function runs at once, so the real resolver has replaced this empty one before
    // anything can call it.
    let letPageIn = () => {}
    const pageGuarded = new Promise<void>(resolve => (letPageIn = resolve))
    const requestsAnswered = answerRequests(connection, {
      startAddress,
      buildFolder: settings.developmentAddress === undefined ? join(folders.programFolder, 'dist') : undefined,
      definitionsFolder: definitionsFolder(folders.userDataFolder),
      pageGuarded,
      icon: settings.icon,
      records: () => records.forPage(),
      // Looked up at each request, because the page session is created only further down.
      answerPiece: path => page?.takeAnswerPiece(path),
      leaving: (address, from) => events.leaving(address, from),
    })
    // Granting this one permission refuses all others, without asking the user.
    const permissionsSet = connection.send('Browser.grantPermissions', { permissions: ['clipboardSanitizedWrite'] })
    // Not awaited here: both go on while the window is found and attached, and are awaited
    // together with the load.
    const prepared = Promise.all([requestsAnswered, permissionsSet])
    // If the browser ends before it has a page, this fails as well as the next call, which reports it.
    prepared.catch(() => undefined)
    // Closing the window ends the whole program, through the same steps as any other way of
    // quitting.
    const targetId = await keepOneWindow(connection, () => void quit())
    const { sessionId } = await connection.send('Target.attachToTarget', { targetId, flatten: true })

    reportWindowOpen(connection, sessionId, events)
    if (hasDisplay()) keepWindowFitting(connection, { sessionId, targetId }, settings)
    bringToFront = () => showWindow(connection, targetId)
    page = openPageSession(
      connection,
      { sessionId, targetId },
      {
        startAddress,
        userAgent: `${userAgent} Tessmark/${settings.version}`,
        script,
        setup: {
          origin: new URL(startAddress).origin,
          flavor: settings.flavor,
          store: records.sessionFor(storeTime),
        },
      },
      records,
      events,
    )
    // The browser requests the page while the guards are still being installed; the response waits for them.
    const guarded = page.guard().then(letPageIn)
    // A load error comes back as a value and is only reported, so the window stays open. A failure
    // of the guards or the preparations is thrown instead, and makes the opening quit the browser.
    const [loadError] = await Promise.all([page.load(), guarded, prepared])
    if (loadError) events.loadFailed(loadError)
  }

  /** Also ends a program that is only starting. */
  async function quit() {
    isEnding = true
    // A start that failed counts as no browser, which leaves nothing to end.
    const running = await browser?.catch(() => undefined)
    if (!running) return
    // Goes on at whichever comes first: the page has closed, the browser has ended or the time is
    // up. Without a page session there is no wait at all. The timer doesn't keep the process
    // alive.
    await Promise.race([page?.close(), running.ended, wait(LAST_WORDS_MS, undefined, { ref: false })])
    running.connection.send('Browser.close').catch(() => undefined)
    const stillOpen = await Promise.race([running.ended.then(() => false), wait(CLOSING_MS, true, { ref: false })])
    if (stillOpen) running.kill()
    // A killed browser is awaited too, so quitting is complete only when the browser has ended.
    await running.ended
  }

  return {
    ...folders,
    openWindow,
    send: async (event, data) => page?.sendEvent(event, data),
    chooseFolder,
    chooseFile,
    giveFile: async (path, inputId) => page?.giveFile(path, inputId),
    openPath,
    revealFile,
    openLink,
    quit,
    async showWindow() {
      if (isEnding) throw new Error('The window is closing.')
      await bringToFront()
    },
  }
}
