import { defineConfig } from 'vitest/config'

/** Far beyond what any test needs: a busy machine is no fault. */
const PATIENCE_MS = 120_000

export default defineConfig({
  test: {
    include: ['{bridge,host,ui,pipeline,scripts}/**/*.test.{ts,mjs}'],
    environment: 'node',
    silent: 'passed-only',
    testTimeout: PATIENCE_MS,
    hookTimeout: PATIENCE_MS,
    expect: { poll: { timeout: PATIENCE_MS / 2 } },
  },
})
