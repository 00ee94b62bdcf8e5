import { createServer } from 'node:http'
import { text } from 'node:stream/consumers'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { postIssue, postJson } from './postIssue.ts'

const received: string[] = []

/** Answers with the status that the address names; "/silent" never answers. */
const server = createServer((request, response) => {
  void text(request).then(body => {
    received.push(`${request.method} ${request.url} ${request.headers['content-type']} ${body}`)
    if (request.url !== '/silent') response.writeHead(Number(request.url?.slice(1)), { location: '/200' }).end('x')
  })
})

beforeEach(() => new Promise<void>(resolve => void server.listen(0, '127.0.0.1', resolve)))
afterEach(async () => {
  received.length = 0
  server.closeAllConnections()
  await new Promise(resolve => void server.close(resolve))
})

const address = (path: string) => {
  const bound = server.address()
  return new URL(path, `http://127.0.0.1:${typeof bound === 'object' ? bound?.port : ''}`)
}

test('an issue is posted as JSON', async () => {
  await postJson(address('/201'), { title: 'Made up' })
  expect(received).toEqual(['POST /201 application/json {"title":"Made up"}'])
})

test('a redirect is a failure, and nothing goes where it leads', async () => {
  await expect(postJson(address('/307'), { title: 'Made up' })).rejects.toThrow('HTTP 307: Temporary Redirect')
  expect(received).toHaveLength(1)
})

test('an endpoint that does not answer is given up', async () => {
  await expect(postJson(address('/silent'), {}, 50)).rejects.toThrow('timeout')
})

test.each([
  ['', 'No HTTP submission endpoint configured. Falling back to local outbox is recommended.'],
  ['http://made-up.example/issues', 'The endpoint must be an https address without a login.'],
  ['https://name:word@made-up.example/issues', 'The endpoint must be an https address without a login.'],
  ['https://127.0.0.1:65533/issues', 'HTTP submission failed: connect ECONNREFUSED 127.0.0.1:65533'],
])('the endpoint %j fails with words for the user', async (endpoint, message) => {
  await expect(postIssue({}, endpoint)).rejects.toThrow(message)
})
