/*
 * Shows the error that stopped the app, with its component stack and two ways to go on. It
 * replaces everything inside the error boundary, including the router and the session and query
 * providers, so nothing here may depend on them.
 */
import { RefreshCw, TriangleAlert } from 'lucide-react'
import { useLayoutEffect } from 'react'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import { BrandHeader } from '#ui/kit/BrandHeader.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { showSurfaces } from '#ui/kit/look/documentLook.ts'
import { loadMainPage } from './pageAddress.ts'

/**
 * The error can be any thrown value, so `String` turns it into text: an Error gives its name and
 * message, such as `TypeError: x is undefined`. The stack may be empty, and then only that text is
 * shown.
 */
export function ErrorScreen({ error, componentStack }: { error: unknown; componentStack: string }) {
  // Always dark. The next page that loads has the chosen look again.
  useLayoutEffect(() => showSurfaces(true), [])

  // The buttons use plain click handlers instead of router links, which would throw outside a
  // router.
  return (
    <main className="grid min-h-dvh place-items-center bg-canvas p-6 text-ink">
      <div className="grid w-full max-w-3xl gap-5 rounded-xl border border-line bg-surface p-6">
        <header className="flex items-center gap-4">
          <TriangleAlert aria-hidden className="size-8 shrink-0 text-warning" />
          <div>
            <h1 className="text-xl font-semibold">Application Error</h1>
            <p className="text-muted">Something went wrong while rendering {APP_NAME}.</p>
          </div>
        </header>
        <BrandHeader
          size="compact"
          title={APP_NAME}
          subtitle="Recovery Mode"
          description="The app hit an unexpected runtime error. You can return home or reload this session."
          logoVariant="iconTransparent"
        />
        <pre className="max-h-[300px] overflow-auto rounded-lg border border-line bg-sunken p-4 text-sm whitespace-pre-wrap">
          {String(error)}
          {componentStack}
        </pre>
        <div className="flex justify-end gap-2">
          <Button onClick={loadMainPage}>Go to Home</Button>
          <Button variant="primary" onClick={() => location.reload()}>
            <RefreshCw aria-hidden /> Reload App
          </Button>
        </div>
      </div>
    </main>
  )
}
