/*
 * Starts the program in the browser: data first, then the listeners for notices, and last the
 * page.
 */
import { createRoot } from 'react-dom/client'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { localStore } from '#ui/data/localStore.ts'
import { startData } from '#ui/data/startData.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { onVersionsDropped } from '#ui/data/storageRoom.ts'
import { getAppFlavor } from '#ui/kit/buildFlavor.ts'
import { App } from './App.tsx'

startData()
// The code that shows a notice is imported when one arrives, which keeps it out of the first load.
// Without a host bridge, no listener is added.
hostBridge()?.onNotice(async notice => (await import('./hostNotices.ts')).showHostNotice(notice))
onVersionsDropped(async count => (await import('./storageNotice.ts')).tellOfDroppedVersions(count))

console.log(`[STORAGE DIAGNOSTICS] Current mode: ${storageManager.getMode().toUpperCase()}`)
console.log('[STORAGE DIAGNOSTICS] Offline guard: ACTIVE')
console.log(`[STORAGE DIAGNOSTICS] SQLite Persistence: ${localStore.read('sqliteDbPath') ? 'CUSTOM' : 'DEFAULT'} DB`)
console.log(`[BUILD FLAVOR] ${getAppFlavor()}`)

const root = document.getElementById('root')
if (root) createRoot(root).render(<App />)
