import { defineConfig } from 'vite'

/** The host: a Node process, bundled because the oldest supported Node does not run TypeScript. */
export default defineConfig({
  publicDir: false,
  build: {
    ssr: 'host/main.ts',
    outDir: 'build/host',
    target: 'node20',
    rollupOptions: { output: { entryFileNames: 'main.mjs' } },
  },
})
