import { expect, test } from 'vitest'
import { redactRecord, redactSecrets } from './redactSecrets.ts'

/** Made-up keys. They are put together here, so that nobody takes them for real ones that have leaked. */
const TOKEN = `M${'a1B'.repeat(7)}xy.Gh12ij.${'z9'.repeat(13)}Q`
const STRIPE = `${['sk', 'live'].join('_')}_${'a1'.repeat(13)}`
const key = (kind: string, place: string) => `-----${place} ${kind}PRIVATE KEY-----`

test.each([
  ['a token inside a word', `bot=${TOKEN}!`, 'bot=[REDACTED DISCORD TOKEN]!'],
  ['a token that begins with another letter', TOKEN.replace('M', 'O'), TOKEN.replace('M', 'O')],
  [
    'both addresses of a webhook, in any letter case',
    'HTTPS://Discord.com/api/webhooks/12/a-b_c and https://discordapp.com/api/webhooks/3/d?wait=1',
    '[REDACTED DISCORD WEBHOOK URL] and [REDACTED DISCORD WEBHOOK URL]?wait=1',
  ],
  ['a payment key for testing', STRIPE.replace('live', 'test'), '[REDACTED STRIPE KEY]'],
  ['a key at the end of a longer word', 'MY_API-KEY = abcdefgh12345678;', 'MY_[REDACTED GENERIC API KEY];'],
  ['a key in JSON', '{"apiKey":"abcdefgh-1234_5678"}', '{"[REDACTED GENERIC API KEY]}'],
  ['a key that is too short to be one', 'apikey=abcdefgh1234567', 'apikey=abcdefgh1234567'],
  [
    'a private key of several lines, up to the end of its own kind',
    `a\n${key('RSA ', 'BEGIN')}\nx\n${key('', 'END')}\ny\n${key('RSA ', 'END')}\nb`,
    'a\n[REDACTED PRIVATE KEY]\nb',
  ],
  ['a private key that was cut off', `a ${key('', 'BEGIN')}\nx\ny`, 'a [REDACTED PRIVATE KEY]'],
  ['two passwords in a line', `dbPwd: 'four' password="a b c d"`, 'db[REDACTED PASSWORD] [REDACTED PASSWORD]'],
  ['a password in quoted JSON', String.raw`{\"password\":\"hunter2\"}`, String.raw`{\"[REDACTED PASSWORD]}`],
  ['a password of three characters, or without quotes', `pwd='abc' pwd=abcd`, `pwd='abc' pwd=abcd`],
  ['a folder of Windows', String.raw`C:\Users\Made Up\x.txt`, String.raw`C:\<user>\x.txt`],
  ['a folder of Windows in its other spelling', 'file:///d:/Users/Made Up/x', 'file:///d:/<user>/x'],
  ['a folder in quoted JSON', String.raw`C:\\Users\\Made Up\\x`, String.raw`C:\\<user>\\x`],
  ['a folder that ends the text', String.raw`C:\Users\Made Up`, String.raw`C:\<user>`],
  ['Windows seen from Linux', '/mnt/c/Users/Made Up/x', '/mnt/c/<user>/x'],
  ['home folders elsewhere', "'/home/made-up' and /Users/made.up/x", "'/<user>' and /<user>/x"],
  ['a folder that only looks like one', String.raw`C:\users\x and /home`, String.raw`C:\users\x and /home`],
])('%s', (_, text, redacted) => {
  expect(redactSecrets(text)).toBe(redacted)
  expect(redactSecrets(redacted)).toBe(redacted)
})

test('a record is redacted at any depth, and keeps its other values and its fields', () => {
  const record = { 'pwd="field"': [{ path: String.raw`C:\Users\Made Up\x` }, 7, null], flag: true }
  expect(redactRecord(record)).toEqual({ 'pwd="field"': [{ path: String.raw`C:\<user>\x` }, 7, null], flag: true })
})
