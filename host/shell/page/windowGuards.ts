import { opensBrowserThings } from './browserKeys.ts'

const TEXT_FIELDS = 'input, textarea, [contenteditable]:not([contenteditable="false"])'

const isInTextField = (event: Event) => event.target instanceof Element && event.target.closest(TEXT_FIELDS) !== null

const carriesFiles = (event: DragEvent) => event.dataTransfer?.types.includes('Files') ?? false

/** Keeps the browser from opening what is dropped on the page. A drop zone of the page has prevented that already. */
function keepPageOnDrop(event: DragEvent) {
  if (event.defaultPrevented || (isInTextField(event) && !carriesFiles(event))) return
  event.preventDefault()
  if (event.dataTransfer) event.dataTransfer.dropEffect = 'none'
}

/** Hands an address to the host, which opens it in the system's browser or refuses it. */
export type Leave = (address: string, source: 'window-open' | 'will-navigate') => void

const opensWindow = (event: MouseEvent, link: HTMLAnchorElement) =>
  event.button === 1 || event.ctrlKey || event.metaKey || event.shiftKey || link.target === '_blank'

/** Stops links that would open a window or start another program, such as mail. The host itself stops all others. */
function keepLinkInside(event: MouseEvent, leave: Leave) {
  const link = event.target instanceof Element ? event.target.closest('a') : null
  if (!link?.href || link.hasAttribute('download') || event.defaultPrevented || event.button > 1) return
  const isOwn = link.origin === location.origin
  const isWindow = opensWindow(event, link)
  if (!isWindow && (isOwn || link.protocol.startsWith('http'))) return

  event.preventDefault()
  if (!isOwn) leave(link.href, isWindow ? 'window-open' : 'will-navigate')
}

const staysInside = (target: string) => ['', '_self', '_top', '_parent'].includes(target)

/** Stops forms that would open a new window, which would be seen empty until it is closed. */
function keepFormsInside(leave: Leave) {
  addEventListener('submit', event => {
    const { target: form, submitter } = event
    if (!(form instanceof HTMLFormElement) || staysInside(submitter?.getAttribute('formtarget') ?? form.target)) return
    event.preventDefault()
    leave(form.action, 'window-open')
  })
  const submit: unknown = Reflect.get(HTMLFormElement.prototype, 'submit')
  HTMLFormElement.prototype.submit = function () {
    if (!staysInside(this.target)) leave(this.action, 'window-open')
    else if (typeof submit === 'function') Reflect.apply(submit, this, [])
  }
}

/**
 * Makes the browser's window behave like a program's: its keys, menus, links and drops don't lead away from the page.
 */
export function guardWindow(leave: Leave) {
  addEventListener(
    'keydown',
    event => {
      const { key, code, ctrlKey, metaKey, altKey, shiftKey } = event
      const altGraph = event.getModifierState('AltGraph')
      if (opensBrowserThings({ key, code, ctrlKey, metaKey, altKey, shiftKey, altGraph })) event.preventDefault()
    },
    { capture: true },
  )
  addEventListener('contextmenu', event => {
    if (!isInTextField(event)) event.preventDefault()
  })
  addEventListener('click', event => keepLinkInside(event, leave))
  addEventListener('auxclick', event => keepLinkInside(event, leave))
  window.open = address => {
    if (address) leave(new URL(address, location.href).href, 'window-open')
    return null
  }
  keepFormsInside(leave)
  addEventListener('dragover', keepPageOnDrop)
  addEventListener('drop', keepPageOnDrop)
}
