/**
 * Where the program's web links lead. Whoever publishes a build puts the real addresses here;
 * until then they are neutral ones that lead nowhere.
 */
const HOSTS = {
  gameWiki: 'wiki-archive.example',
  serverWiki: 'wiki.server.example',
  chat: 'chat.example',
  chatInvite: 'invite.chat.example',
  donation: 'donate.example',
  donationWww: 'www.donate.example',
} as const

/** The only hosts to which the program opens a web link. */
export const DEFAULT_ALLOWED_EXTERNAL_HOSTS: readonly string[] = Object.values(HOSTS)

export const COMMUNITY_INVITE_LINK = `https://${HOSTS.chatInvite}/tessmark`
export const DONATION_PAGE_LINK = `https://${HOSTS.donationWww}/tessmark`
export const GAME_WIKI_LINK = `https://${HOSTS.gameWiki}/`
