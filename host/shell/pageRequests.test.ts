/*
 * Checks the verdict on a request from its address, its type and whether it was redirected.
 * Documents are judged more strictly than other files, since they would replace the page.
 */
import type { Protocol } from 'devtools-protocol'
import { expect, test } from 'vitest'
import { PAGE_ADDRESS } from './pageAddress.ts'
import { judgeRequest } from './pageRequests.ts'

/**
 * Without a redirection the property is left out entirely, as spreading undefined adds nothing.
 */
const request = (url: string, resourceType: Protocol.Network.ResourceType, redirectedRequestId?: string) => ({
  request: { url },
  resourceType,
  ...(redirectedRequestId && { redirectedRequestId }),
})

// The same address can get different verdicts: a script file is served as a script but not as a
// document, and the host's records go to an XHR but not to a picture.
test.each([
  ['the page', request(PAGE_ADDRESS, 'Document'), 'serve'],
  ['its files', request(`${PAGE_ADDRESS}assets/a.js`, 'Script'), 'serve'],
  ['a file in the place of the page', request(`${PAGE_ADDRESS}assets/a.js`, 'Document'), 'keep-page'],
  ['a foreign page', request('https://other.example/', 'Document'), 'will-navigate'],
  ['a foreign page by redirection', request('https://other.example/', 'Document', '1'), 'will-redirect'],
  ["the host's records, for a script", request(`${PAGE_ADDRESS}~host/records`, 'XHR'), 'serve'],
  ["the host's records, as a picture", request(`${PAGE_ADDRESS}~host/records`, 'Image'), 'refuse'],
  ['a foreign script', request('https://other.example/a.js', 'Script'), 'refuse'],
])('%s: %s', (_, asked, verdict) => {
  expect(judgeRequest(PAGE_ADDRESS, asked)).toBe(verdict)
})
