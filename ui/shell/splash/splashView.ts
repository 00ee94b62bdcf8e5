/*
 * Builds the splash directly in the document and keeps at most one there. The first showSplash
 * creates it and starts the timer for the hammer sound, and later calls only rewrite its two
 * texts. closeSplash cancels the sound and removes the element, after which the next showSplash
 * opens a new one.
 */
import { APP_NAME, APP_RELEASE_LABEL, APP_SUBTITLE, APP_VERSION } from '#ui/kit/appIdentity.ts'
import { FULL_LOGO, LOGO_ALT } from '#ui/kit/logos.ts'
import { getStoredTheme, THEMES } from '#ui/kit/look/themes.ts'
import { startStrike } from './startStrike.ts'

const HAMMER = `<svg aria-hidden="true" width="22" height="22" viewBox="0 0 24 24" fill="none" stroke="currentColor"
  stroke-width="2" stroke-linecap="round" stroke-linejoin="round"><path d="m12 6 4-4 6 6-4 4zM15 9 4 20"/></svg>`

/**
 * Message and description stay empty here, because showSplash fills them as plain text. The values
 * inserted here are parsed as HTML.
 */
const draw = () => {
  const { art, heroPosition } = THEMES[getStoredTheme()]
  return `
  <img class="tm-splash-art" src="${art}" alt="" style="object-position: ${heroPosition}">
  <div class="tm-splash-brand">
    <span class="tm-logo-panel"><img class="tm-logo" src="${FULL_LOGO}" alt="${LOGO_ALT}"></span>
    <p class="tm-splash-tagline">Build heroes. Shape worlds. Power your city.</p>
    <h1>${APP_NAME}</h1>
    <p class="tm-splash-subtitle">${APP_SUBTITLE}</p>
    <p class="tm-splash-text"></p>
  </div>
  <div class="tm-splash-status">
    ${HAMMER}
    <div>
      <p class="tm-splash-message" role="status"></p>
      <p class="tm-splash-work">Preparing local workshop</p>
    </div>
    <p class="tm-splash-version">${APP_RELEASE_LABEL} Version: ${APP_VERSION}</p>
  </div>`
}

/**
 * Undefined while no splash is on the page.
 */
let shown: { screen: HTMLElement; cancelStrike: () => void } | undefined

function open() {
  const screen = document.createElement('div')
  screen.className = 'tm-splash'
  screen.innerHTML = draw()
  document.body.append(screen)
  return { screen, cancelStrike: startStrike() }
}

/**
 * Shows the splash, or changes its text if it is already there. It is made without React, because it appears before
 * React has loaded.
 */
export function showSplash(message: string, description = 'Getting your projects and tools ready.') {
  shown ??= open()
  const words = { '.tm-splash-message': message, '.tm-splash-text': description }
  for (const [place, text] of Object.entries(words)) {
    const line = shown.screen.querySelector(place)
    // Unchanged text is left alone, so the status line is not rewritten and perhaps announced
    // twice.
    if (line && line.textContent !== text) line.textContent = text
  }
}

/**
 * Without an open splash this does nothing, so a second call changes nothing.
 */
export function closeSplash() {
  shown?.cancelStrike()
  shown?.screen.remove()
  shown = undefined
}
