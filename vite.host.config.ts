import { defineConfig } from 'vite'

/** The host: a Node process, bundled because the oldest supported Node does not run TypeScript. */
export default defineConfig({
  publicDir: false,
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
