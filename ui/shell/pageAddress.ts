/** Inside the program the route stands in the address's fragment; in a plain browser it is the address itself. */
export const runsInProgram = () => navigator.userAgent.toLowerCase().includes('tessmark')

/** Loads the page afresh at the main page, so that nothing of its present state is left. */
export function loadMainPage() {
  if (runsInProgram()) {
    location.hash = '#/'
    location.reload()
  } else {
    location.assign('/')
  }
}
