import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: { include: ['{bridge,host,ui,scripts}/**/*.test.{ts,mjs}'], environment: 'node' },
})
