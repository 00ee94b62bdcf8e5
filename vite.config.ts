import react from '@vitejs/plugin-react'
import tailwindcss from '@tailwindcss/vite'
import { defineConfig } from 'vite'

/** The page: everything that runs in the window. */
export default defineConfig({
  base: './',
  plugins: [react(), tailwindcss()],
  publicDir: 'ui/shell/public',
  build: { outDir: 'dist', target: 'es2023', sourcemap: false },
})
