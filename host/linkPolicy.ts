/*
 * Decides whether a web address may be opened: it is parsed, then its scheme, credentials and host
 * are checked in turn, and the first failure gives the error.
 */
import { DEFAULT_ALLOWED_EXTERNAL_HOSTS } from '#bridge/links.ts'
import type { Check } from './securityPolicy.ts'

/**
 * `URL` keeps the brackets around an IPv6 host; the bare form serves callers that pass a host
 * without them.
 */
const LOCAL_HOSTS: readonly string[] = ['localhost', '127.0.0.1', '::1', '[::1]']

export const isLocalhostHost = (host: string) => LOCAL_HOSTS.includes(host.toLowerCase())

function parseUrl(text: string): URL | undefined {
  try {
    return new URL(text)
  } catch {
    return undefined
  }
}

/** Checks whether a web address may be opened, and returns it in its normal form. */
export function validateExternalUrl(
  rawUrl: unknown,
  {
    allowedHosts = DEFAULT_ALLOWED_EXTERNAL_HOSTS,
    allowAnyHttps = false,
  }: { allowedHosts?: readonly string[]; allowAnyHttps?: boolean } = {},
): Check<{ url: string; host: string; protocol: string }> {
  const text = typeof rawUrl === 'string' ? rawUrl.trim() : ''
  if (!text) return { ok: false, error: 'URL is required.' }
  const url = parseUrl(text)
  if (!url) return { ok: false, error: 'URL is invalid.' }

  const { protocol, hostname } = url
  const mayPass = protocol === 'https:' || (protocol === 'http:' && isLocalhostHost(hostname))
  if (!mayPass) return { ok: false, error: 'URL scheme is not allowed.' }
  if (url.username || url.password) return { ok: false, error: 'URL credentials are not allowed.' }
  const host = hostname.toLowerCase()
  // Hosts must match exactly, so subdomains need entries of their own. With `allowAnyHttps` the
  // list is skipped, also for local `http` addresses.
  if (!allowAnyHttps && !allowedHosts.includes(host)) return { ok: false, error: 'URL host is not allowed.' }
  return { ok: true, url: url.href, host, protocol }
}
