import '#ui/kit/styles.css'
import { createRoot } from 'react-dom/client'
import { localStore } from '#ui/data/localStore.ts'
import { startData } from '#ui/data/startData.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { onVersionsDropped } from '#ui/data/storageRoom.ts'
import { getAppFlavor } from '#ui/kit/buildFlavor.ts'
import { showSurfaces, showTheme } from '#ui/kit/documentLook.ts'
import { getDarkMode } from '#ui/kit/preferences.ts'
import { getStoredTheme } from '#ui/kit/themes.ts'
import { App } from './App.tsx'
import { tellOfDroppedVersions } from './storageNotice.ts'

startData()
onVersionsDropped(tellOfDroppedVersions)

console.log(`[STORAGE DIAGNOSTICS] Current mode: ${storageManager.getMode().toUpperCase()}`)
console.log('[STORAGE DIAGNOSTICS] Offline guard: ACTIVE')
console.log(`[STORAGE DIAGNOSTICS] SQLite Persistence: ${localStore.read('sqliteDbPath') ? 'CUSTOM' : 'DEFAULT'} DB`)
console.log(`[BUILD FLAVOR] ${getAppFlavor()}`)

// The splash, the not-found page and the error screen stand outside the layout, which looks after these later.
showTheme(getStoredTheme())
showSurfaces(getDarkMode())

const root = document.getElementById('root')
if (root) createRoot(root).render(<App />)
