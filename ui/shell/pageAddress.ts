/** Whether the page runs in the program. Its route is then in the address after a "#", unlike in a plain browser. */
export const runsInProgram = () => navigator.userAgent.toLowerCase().includes('tessmark')

/** Reloads everything at the main page, so that nothing of the current state is left. */
export function loadMainPage() {
  if (runsInProgram()) {
    location.hash = '#/'
    location.reload()
  } else {
    location.assign('/')
  }
}
