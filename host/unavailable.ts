/** The handler of a channel whose service is not part of this build. */
export const unavailable = () => Promise.resolve({ ok: false as const, error: 'Not available in this build.' })
