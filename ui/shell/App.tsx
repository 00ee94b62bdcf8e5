/*
 * Nests the providers around the routes and sets the title and icon of the document. The error
 * boundary is outermost, so it also catches render errors of the providers and the router.
 * Messages and questions stand beside the routes in a Suspense of their own, so that loading them
 * doesn't hide the page.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { lazy, Suspense, useEffect, useState } from 'react'
import { BrowserRouter, HashRouter } from 'react-router'
import { queryCache } from '#ui/data/queryCache.ts'
import { AuthProvider } from '#ui/data/session.tsx'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import { DeveloperModeProvider } from '#ui/kit/developerMode.tsx'
import { FULL_LOGO } from '#ui/kit/logos.ts'
import { AppErrorBoundary } from './AppErrorBoundary.tsx'
import { AppRoutes } from './AppRoutes.tsx'
import { AskingNavigation } from './AskingNavigation.tsx'
import { runsInProgram } from './pageAddress.ts'

// Loaded after the first page. Messages and questions from before are shown as soon as these have loaded.
const Toaster = lazy(async () => ({ default: (await import('#ui/kit/Toaster.tsx')).Toaster }))

const Questions = lazy(async () => ({ default: (await import('#ui/kit/dialogs/Questions.tsx')).Questions }))

export function App() {
  // Chosen once and kept in state. A different router type on a later render would make React
  // discard everything below it, with its state.
  const [Router] = useState(() => (runsInProgram() ? HashRouter : BrowserRouter))

  useEffect(setTitleAndIcon, [])

  return (
    <AppErrorBoundary>
      <AuthProvider>
        <QueryClientProvider client={queryCache}>
          <DeveloperModeProvider>
            <Router>
              <AskingNavigation>
                <AppRoutes />
                <Suspense>
                  <Toaster />
                  <Questions />
                </Suspense>
              </AskingNavigation>
            </Router>
          </DeveloperModeProvider>
        </QueryClientProvider>
      </AuthProvider>
    </AppErrorBoundary>
  )
}

function setTitleAndIcon() {
  document.title = APP_NAME
  // Reuses an icon link that the page already has, also one with `rel="shortcut icon"`. Only a
  // newly created link is not connected yet, and that one is added to the head.
  const icon = document.querySelector<HTMLLinkElement>('link[rel*="icon"]') ?? document.createElement('link')
  if (!icon.isConnected) {
    icon.rel = 'icon'
    document.head.append(icon)
  }
  icon.href = FULL_LOGO
}
