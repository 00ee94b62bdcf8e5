export const OPEN_CHANGELOG_EVENT = 'tessmark:open-changelog'

/** Opens the changelog from any page: the navigation, which is always there, owns the dialog. */
export const openChangelog = () => {
  globalThis.dispatchEvent(new Event(OPEN_CHANGELOG_EVENT))
}
