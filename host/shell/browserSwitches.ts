import { PAGE_ADDRESS } from './pageAddress.ts'

export interface BrowserStart {
  profileFolder: string
  title: string
  background: string
  width: number
  height: number
  /** Whether the browser runs without a window, for lack of a display. */
  headless: boolean
  /** Whether the page comes from a development server, for which the browser needs the network. */
  development: boolean
  isRoot: boolean
  /** More switches, as one text. */
  extra: string
}

/**
 * Cuts the browser off from the network, since nothing listens at this proxy. This includes requests that come from no
 * page, and datagrams.
 */
const NO_NETWORK = [
  '--proxy-server=http://127.0.0.1:9',
  '--proxy-bypass-list=<-loopback>',
  '--webrtc-ip-handling-policy=disable_non_proxied_udp',
]

/**
 * The address that the window opens on. It is the program's own, so that the browser can keep the process it makes for
 * it; this first request fails for lack of a network, or waits for the host. A development server would answer it
 * before the page is guarded, so there an empty page with the window's colour and title comes first.
 */
const firstPage = ({ development, title, background }: BrowserStart) =>
  development
    ? `data:text/html,<title>${title}</title><body style="background:${background.replace('#', '%23')}" onkeydown="return false">`
    : PAGE_ADDRESS

export function browserSwitches(start: BrowserStart): string[] {
  return [
    `--user-data-dir=${start.profileFolder}`,
    '--no-first-run',
    '--no-default-browser-check',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    // Extensions that an administrator has installed for everybody would run in the page, and reach the host.
    '--disable-extensions',
    '--disable-background-mode',
    '--disable-features=Translate',
    '--hide-crash-restore-bubble',
    '--autoplay-policy=no-user-gesture-required',
    // Without it the last two minutes of saved records are lost when the browser is killed.
    '--enable-aggressive-domstorage-flushing',
    // A browser that starts itself anew leaves our pipe behind. Windows' browsers do so to get rid of a compatibility
    // mode, and of an administrator's rights.
    '--edge-skip-compat-layer-relaunch',
    '--do-not-de-elevate',
    '--block-new-web-contents',
    `--window-size=${start.width},${start.height}`,
    `--class=${start.title}`,
    ...(start.development ? ['--auto-open-devtools-for-tabs'] : NO_NETWORK),
    ...(start.headless ? ['--headless'] : []),
    ...(start.isRoot ? ['--no-sandbox', '--test-type'] : []),
    ...start.extra.split(' ').filter(word => word !== ''),
    `--app=${firstPage(start)}`,
  ]
}
