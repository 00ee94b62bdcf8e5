import { defineConfig } from 'vite'

/**
 * The pipeline's scripts and the merge tool: one file that needs no packages, since the server's own batch files run it
 * with whatever Node is there.
 */
export default defineConfig({
  publicDir: false,
  ssr: { noExternal: true },
  build: {
    ssr: 'pipeline/cli.ts',
    outDir: 'Tessmark Merge Tool/dist',
    target: 'node20',
    rollupOptions: {
      output: { entryFileNames: 'tools/merge/pipeline-cli.js', codeSplitting: false },
    },
  },
})
