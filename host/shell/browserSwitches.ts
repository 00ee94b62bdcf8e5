import { PAGE_ADDRESS } from './pageAddress.ts'

export interface BrowserStart {
  profileFolder: string
  title: string
  background: string
  width: number
  height: number
  /** Without a display the browser runs unseen. */
  headless: boolean
  /** A developer's page comes from a server, so that the browser needs its network. */
  development: boolean
  isRoot: boolean
  /** More switches, as one text. */
  extra: string
}

/** Nothing listens there: the browser can reach no network, also not by ways that pass no page, nor by datagrams. */
const NO_NETWORK = [
  '--proxy-server=http://127.0.0.1:9',
  '--proxy-bypass-list=<-loopback>',
  '--webrtc-ip-handling-policy=disable_non_proxied_udp',
]

/**
 * The window opens on the program's own address, so that the process made for it can stay. This first request comes to
 * nothing, for lack of a network, or waits for the host. A developer's server would answer it before the page is
 * guarded, so there an empty page with the window's colour and title goes first.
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
    // Those that an administrator has installed for everybody would run in the page, and reach the host.
    '--disable-extensions',
    '--disable-background-mode',
    '--disable-features=Translate',
    '--hide-crash-restore-bubble',
    '--autoplay-policy=no-user-gesture-required',
    // Without it the last two minutes of saved records are lost when the browser is killed.
    '--enable-aggressive-domstorage-flushing',
    '--edge-skip-compat-layer-relaunch',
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
