import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { readdirSync, readFileSync } from 'node:fs'
import { type Plugin, defineConfig } from 'vite'
import { decideFlavor } from './host/flavor.ts'
import description from './package.json' with { type: 'json' }

/** The development server puts a script of its own into the page, which the page's content policy would refuse. */
const letServerScriptIn: Plugin = {
  name: 'let-server-script-in',
  apply: 'serve',
  transformIndexHtml: html => html.replace("script-src 'self'", "script-src 'self' 'unsafe-inline'"),
}

const PAGE_DATA = [
  ['src/reference-data/library', /^(?:header|entries)\.json$/],
  ['src/reference-data/data/Defs/Invention', /./],
  ['src/reference-data/data/Defs/boostsets', /./],
  ['src/reference-data/data/Defs/powers', /^Boosts_.*\.powers$/],
] as const

/** Data files that the page asks for by their path. The development server has them there anyway. */
const shipPageData: Plugin = {
  name: 'ship-page-data',
  apply: 'build',
  generateBundle() {
    for (const [folder, files] of PAGE_DATA) {
      for (const name of readdirSync(folder).filter(one => files.test(one))) {
        const fileName = `${folder}/${name}`
        this.emitFile({ type: 'asset', fileName, source: readFileSync(fileName) })
      }
    }
  },
}

/** The page: everything that runs in the window. */
export default defineConfig({
  base: './',
  plugins: [react(), tailwindcss(), letServerScriptIn, shipPageData],
  publicDir: 'ui/shell/public',
  // The host decides by the same rule, so that a public page never runs over a developer's host.
  define: { __TESSMARK_FLAVOR__: JSON.stringify(decideFlavor(description, process.env.APP_FLAVOR)) },
  // The largest piece is the game's own data, which only the pages that show it read from the disk.
  build: { outDir: 'dist', target: 'es2023', sourcemap: false, chunkSizeWarningLimit: 2000 },
})
