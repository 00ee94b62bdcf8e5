/** What the host must tell the user although no call has asked for it. */
export interface HostNotice {
  /** A later notice about the same takes this one's place. */
  about: 'records' | 'dialog'
  /** In words for the user; null when it is over. */
  text: string | null
}

export interface HostNoticeEvents {
  'host:notice': HostNotice
}
