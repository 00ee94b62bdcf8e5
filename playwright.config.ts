import { defineConfig } from '@playwright/test'

/** The tests in `e2e/` drive the running program; `e2e/program.ts` starts it. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: 'build/test-results/e2e',
  globalSetup: './e2e/copyBuild.ts',
  reporter: process.env.PLAYWRIGHT_JSON_OUTPUT_NAME ? [['list'], ['json']] : [['list']],
  forbidOnly: Boolean(process.env.CI),
  timeout: 180_000,
  expect: { timeout: 30_000 },
  workers: 4,
})
