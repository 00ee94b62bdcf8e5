/*
 * Tests the shell around the page: which ways out are closed, which keys and permissions are
 * withheld, how large calls cross the bridge, and how starts, ends and stored data behave over
 * several runs. Most tests use the running program from the fixture. Those about starting and
 * ending make a folder of their own, start programs in it and remove it at the end. Refusals are
 * mostly read from the program's log, which is polled because it is written outside the page.
 */
import type { Page } from '@playwright/test'
import { createSocket } from 'node:dgram'
import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { COMMUNITY_INVITE_LINK } from '#bridge/links.ts'
import { expect, makeFolder, type Program, startAndEnd, startProgram, test } from './program.ts'

/**
 * `example` is a reserved top-level domain, so no real site is meant.
 */
const FOREIGN_ADDRESS = 'https://elsewhere.example/page'

test('an allowed link goes to the system, and no second window opens', async ({ page, program }) => {
  await page.evaluate(address => open(address), COMMUNITY_INVITE_LINK)
  await expect.poll(program.desktop.opened).toContain(COMMUNITY_INVITE_LINK)
  // The page that ran `open` must still be the only one.
  expect(page.context().pages()).toHaveLength(1)
})

test('a foreign link is refused and logged', async ({ page, program }) => {
  await page.evaluate(address => open(address), FOREIGN_ADDRESS)
  await expect.poll(program.log).toContain('[SECURITY] Denied window-open: URL host is not allowed.')
  expect(program.desktop.opened()).not.toContain(FOREIGN_ADDRESS)
})

/** Begins to look before the page is left, and answers how to wait until that is dealt with. */
type Look = (started: { page: Page; program: Program }) => () => Promise<unknown>

const isLogged = (text: string): Look => {
  return ({ program }) => {
    // Only what is logged from here on counts. Several ways out are refused with similar words,
    // and an older line must not pass for a new one.
    const before = program.log().length
    return () => expect.poll(() => program.log().slice(before)).toContain(text)
  }
}
const isRefused: Look = ({ page }) => {
  // The wait is created at once and only handed back later. Created after the page was told to
  // leave, it could miss the failure.
  const refused = page.waitForEvent('requestfailed')
  return () => refused
}
/** The page then comes back with its splash. */
const isShownForMoment: Look = ({ page }) => {
  // The blob document is replaced quickly, so its navigation has to be caught as an event; a later
  // look at the address would find the page back.
  const shown = page.waitForEvent('framenavigated', frame => frame.url().startsWith('blob:'))
  return () => shown
}

test.describe('the page stays where it is', () => {
  // Playwright sends each `leave` function to the page as source text. It may use its parameter
  // and the globals of the page, but no variable from this file.
  const ways: [what: string, leave: (address: string) => void, look: Look][] = [
    [
      'a navigation away',
      address => location.assign(address),
      isLogged('Denied will-navigate: URL host is not allowed.'),
    ],
    [
      'a mail address',
      () => {
        const link = Object.assign(document.createElement('a'), { href: 'mailto:someone@elsewhere.example' })
        document.body.append(link)
        link.click()
      },
      isLogged('Denied will-navigate: URL scheme is not allowed.'),
    ],
    [
      'a form for a new window',
      address => {
        const form = Object.assign(document.createElement('form'), { action: address, target: '_blank' })
        document.body.append(form)
        form.submit()
      },
      isLogged('Denied window-open: URL host is not allowed.'),
    ],
    ['another path of its own', () => location.assign('/assets/'), isRefused],
    [
      'a document of its own making',
      () => location.assign(URL.createObjectURL(new Blob(['<p>gone'], { type: 'text/html' }))),
      isShownForMoment,
    ],
  ]
  for (const [what, leave, look] of ways) {
    test(what, async ({ page, program }) => {
      const opened: string[] = []
      // Listens from before the attempt, so a window that closes again at once is counted as well.
      page.context().on('page', other => opened.push(other.url()))
      const untilDealtWith = look({ page, program })
      await page.evaluate(leave, FOREIGN_ADDRESS)
      await untilDealtWith()
      // Waits until the page stands again before its address is read, as one of the ways makes it
      // load anew.
      await expect(page.getByRole('banner')).toBeVisible()
      // Only a hash may follow the root path, so having landed on /assets/ would fail here.
      expect(page.url()).toMatch(/^https:\/\/tessmark\.localhost\/(#|$)/)
      expect(opened, 'windows that were there for a moment').toEqual([])
    })
  }
})

test("the browser's keys do nothing, and editing keys still work", async ({ page }) => {
  await page.evaluate(() => {
    Reflect.set(globalThis, 'prevented', [])
    addEventListener('keydown', event => {
      // Pressing Control+n also sends a keydown for Control itself. Names longer than one
      // character are skipped, except the function keys.
      if (event.key.length > 1 && !event.key.startsWith('F')) return
      Reflect.get(globalThis, 'prevented').push(`${event.key} ${event.defaultPrevented}`)
    })
  })
  for (const keys of ['Control+n', 'Control+t', 'F1', 'F12', 'Control+c', 'Control+v', 'a'])
    await page.keyboard.press(keys)
  expect(await page.evaluate(() => Reflect.get(globalThis, 'prevented'))).toEqual([
    'n true',
    't true',
    'F1 true',
    'F12 true',
    'c false',
    'v false',
    'a false',
  ])
})

test('a permission is refused without a question, and logged', async ({ page, program }) => {
  expect(await page.evaluate(() => Notification.requestPermission())).toBe('denied')
  await expect.poll(program.log).toContain('[SECURITY] Denied permission request: notifications')
  // Not awaited here: the next line takes the promise and expects it to be rejected.
  const capture = page.evaluate(() => navigator.mediaDevices.getDisplayMedia())
  await expect(capture).rejects.toThrow('disallowed by permissions policy')
})

test('nothing leaves by datagrams either', async ({ page }) => {
  const listener = createSocket('udp4')
  let heard = 0
  listener.on('message', () => (heard += 1))
  // Port 0 lets the system choose a free one, which is read back below for the address given to
  // the page.
  await new Promise<void>(resolve => listener.bind(0, '127.0.0.1', resolve))
  await page.evaluate(async port => {
    const connection = new RTCPeerConnection({ iceServers: [{ urls: `stun:127.0.0.1:${port}` }] })
    connection.createDataChannel('data')
    const gathered = new Promise(resolve => {
      // Set before setLocalDescription, which begins the gathering. Once that is complete, a
      // request to the listener would have been sent, so a count of 0 means something.
      connection.onicegatheringstatechange = () => connection.iceGatheringState === 'complete' && resolve(undefined)
    })
    await connection.setLocalDescription()
    await gathered
  }, listener.address().port)
  listener.close()
  expect(heard).toBe(0)
})

test('calls and answers of many megabytes arrive whole', async ({ page, program }) => {
  const input = { folderPath: program.folder, relPath: 'profile.json', trustedRoots: [program.folder] }
  const length = await page.evaluate(async file => {
    // The length is counted in UTF-16 units: 5 × 1,000,000 letters, one each for the umlaut, the
    // quote and the line break, and two for the emoji make 5,000,005. These last characters also
    // test escaping and encoding.
    const data = { text: `${'abcde'.repeat(1_000_000)}ä"\n😀` }
    const written = await tessmarkBridge?.serverContent.writeJson({ ...file, data })
    const read = await tessmarkBridge?.serverContent.readJson(file)
    const same = read?.ok && JSON.stringify(read.data) === JSON.stringify(data)
    // On failure the beginning of both answers is returned instead, so the report shows the reason
    // and not megabytes of text.
    return written?.ok && same ? data.text.length : JSON.stringify([written, read]).slice(0, 500)
  }, input)
  expect(length).toBe(5_000_005)
})

test('a second start shows the first window and ends', async ({ page, program }) => {
  const session = await page.context().newCDPSession(page)
  const { windowId } = await session.send('Browser.getWindowForTarget')
  const state = async () => (await session.send('Browser.getWindowBounds', { windowId })).bounds.windowState
  await session.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'minimized' } })
  // Without this wait, the check for 'normal' at the end could be met by the state before
  // minimizing.
  await expect.poll(state).toBe('minimized')

  expect(await program.startAgain()).toContain('Tessmark is already open.')
  await expect.poll(state).toBe('normal')
})

test('a program that is asked to end while it starts ends', async () => {
  test.skip(process.platform === 'win32', 'Windows knows no way to ask a program without a window.')
  const folder = makeFolder()
  expect(await startAndEnd(folder)).toBe(0)
  rmSync(folder, { recursive: true })
})

test('a program that is started again while it ends opens once more', async () => {
  const folder = makeFolder()
  const first = await startProgram(folder)
  await first.page.evaluate(() =>
    addEventListener('pagehide', () => {
      const end = Date.now() + 1000
      while (Date.now() < end);
    }),
  )
  // The new start is listed first, so it is called before the stop; neither waits for the other.
  const [second] = await Promise.all([startProgram(folder), first.stop()])
  await second.stop()
  rmSync(folder, { recursive: true })
})

/** One wrong byte in the middle: the browser then drops whole stretches of its store without a word. */
function damageStore(folder: string) {
  // Call this only while the program is stopped, since the file is rewritten as a whole.
  const store = join(folder, 'user-data', 'browser', 'Default', 'Local Storage', 'leveldb')
  const log = readdirSync(store).find(name => name.endsWith('.log')) ?? ''
  const bytes = readFileSync(join(store, log))
  const middle = Math.floor(bytes.length / 2)
  // 255 minus the byte turns every bit over, so the value always changes: 0 becomes 255, and 100
  // becomes 155.
  bytes.writeUInt8(255 - bytes.readUInt8(middle), middle)
  writeFileSync(join(store, log), bytes)
}

test("everything stored outlives a damaged browser's store, and the browser's own folder", async () => {
  const folder = makeFolder()
  const first = await startProgram(folder)
  await first.page.evaluate(() => {
    for (const name of ['a', 'b', 'c']) localStorage.setItem(name, `${name.repeat(9000)}ä"\n😀`)
    // A form that is left keeps what was typed in it.
    addEventListener('pagehide', () => localStorage.setItem('typed', 'last'))
  })
  await first.stop()

  const lookAgain = async () => {
    const program = await startProgram(folder)
    // Cuts each text down to its last letter and the special characters after it, which is enough
    // to show a loss at the end. For 'typed' the cut lies beyond the end and gives '', whereas a
    // missing entry would give undefined.
    const kept = await program.page.evaluate(() =>
      ['a', 'b', 'c', 'typed'].map(name => localStorage.getItem(name)?.slice(8999)),
    )
    await program.stop()
    return kept
  }
  const texts = ['a', 'b', 'c'].map(name => `${name}ä"\n😀`)
  expect(await lookAgain()).toEqual([...texts, ''])
  // Each look has stopped its program, so the store is free to be damaged and then removed. After
  // the removal the texts can only come from outside the browser's folder.
  damageStore(folder)
  expect(await lookAgain()).toEqual([...texts, ''])
  rmSync(join(folder, 'user-data', 'browser'), { recursive: true })
  expect(await lookAgain()).toEqual([...texts, ''])
  rmSync(folder, { recursive: true })
})
