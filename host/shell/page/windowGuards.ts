import { opensBrowserThings } from './browserKeys.ts'

const TEXT_FIELDS = 'input, textarea, [contenteditable]:not([contenteditable="false"])'

const isInTextField = (event: Event) => event.target instanceof Element && event.target.closest(TEXT_FIELDS) !== null

const carriesFiles = (event: DragEvent) => event.dataTransfer?.types.includes('Files') ?? false

/** What lies on the page's ground may still be taken by a drop zone of the page, which then has prevented it itself. */
function keepPageOnDrop(event: DragEvent) {
  if (event.defaultPrevented || (isInTextField(event) && !carriesFiles(event))) return
  event.preventDefault()
  if (event.dataTransfer) event.dataTransfer.dropEffect = 'none'
}

/** Makes the browser's window a program's: none of its keys, menus and drops leads away from the page. */
export function guardWindow() {
  addEventListener(
    'keydown',
    event => {
      const { key, ctrlKey, metaKey, altKey, shiftKey } = event
      const altGraph = event.getModifierState('AltGraph')
      if (opensBrowserThings({ key, ctrlKey, metaKey, altKey, shiftKey, altGraph })) event.preventDefault()
    },
    { capture: true },
  )
  addEventListener('contextmenu', event => {
    if (!isInTextField(event)) event.preventDefault()
  })
  addEventListener('dragover', keepPageOnDrop)
  addEventListener('drop', keepPageOnDrop)
}
