import { defineConfig } from '@playwright/test'

/** Takes the pictures of the README afresh: `npx playwright test -c scripts/pictures/screenshots.config.ts` */
export default defineConfig({
  testDir: '.',
  testMatch: 'screenshots.ts',
  outputDir: '../../build/test-results/pictures',
  reporter: 'line',
})
