import { defineConfig } from 'vite'
import { decideFlavor } from './host/flavor.ts'
import description from './package.json' with { type: 'json' }

/** The host: a Node process, bundled because the oldest supported Node does not run TypeScript. */
export default defineConfig({
  publicDir: false,
  define: { __TESSMARK_FLAVOR__: JSON.stringify(decideFlavor(description, process.env.APP_FLAVOR)) },
  // The build runs without the packages' folder; koffi has native parts, and only Windows needs it.
  ssr: { noExternal: true, external: ['koffi'] },
  build: {
    ssr: true,
    outDir: 'build/host',
    target: 'node20',
    rollupOptions: {
      input: {
        main: 'host/main.ts',
        windowsCalls: 'host/shell/windows/windowsCalls.ts',
        browsers: 'host/shell/browsers.ts',
      },
      output: { entryFileNames: '[name].mjs', chunkFileNames: '[name]-[hash].mjs' },
    },
  },
})
