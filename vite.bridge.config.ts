import { defineConfig } from 'vite'

/** The script that the host puts before the page's own: one plain file, because the browser takes it as text. */
export default defineConfig({
  publicDir: false,
  build: {
    lib: { entry: 'host/shell/page/entry.ts', formats: ['iife'], name: 'tessmarkPage', fileName: () => 'page.js' },
    outDir: 'build/host',
    emptyOutDir: false,
    target: 'es2023',
  },
})
