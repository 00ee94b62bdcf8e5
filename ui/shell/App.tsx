import { QueryClientProvider } from '@tanstack/react-query'
import { useState } from 'react'
import { BrowserRouter, HashRouter } from 'react-router'
import { queryCache } from '#ui/data/queryCache.ts'
import { AuthProvider } from '#ui/data/session.tsx'
import { DeveloperModeProvider } from '#ui/kit/developerMode.tsx'
import { Toaster } from '#ui/kit/Toaster.tsx'
import { AppErrorBoundary } from './AppErrorBoundary.tsx'
import { AppRoutes } from './AppRoutes.tsx'
import { runsInProgram } from './pageAddress.ts'

export function App() {
  const [Router] = useState(() => (runsInProgram() ? HashRouter : BrowserRouter))

  return (
    <AppErrorBoundary>
      <AuthProvider>
        <QueryClientProvider client={queryCache}>
          <DeveloperModeProvider>
            <Router>
              <AppRoutes />
            </Router>
          </DeveloperModeProvider>
          <Toaster />
        </QueryClientProvider>
      </AuthProvider>
    </AppErrorBoundary>
  )
}
