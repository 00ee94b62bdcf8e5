export const OPEN_CHANGELOG_EVENT = 'tessmark:open-changelog'

/** Opens the changelog from any page. The navigation listens for this event and shows the dialog. */
export const openChangelog = () => {
  globalThis.dispatchEvent(new Event(OPEN_CHANGELOG_EVENT))
}
