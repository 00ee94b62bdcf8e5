/*
 * The page for addresses that no other route takes. It reads the name from the address and says
 * either that the page is not built yet or that the application doesn't have it.
 */
import { House } from 'lucide-react'
import { useLocation } from 'react-router'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { isMissingPage } from '#ui/kit/pages.ts'
import { decodeAddress } from '#ui/records/decodeAddress.ts'

export function PageNotFound() {
  const { pathname } = useLocation()
  // Only the leading slash is cut off: `/Powers` becomes `Powers`, and `/a/b` becomes `a/b`.
  const name = decodeAddress(pathname.slice(1))
  return (
    <main className="grid min-h-dvh place-content-center justify-items-center gap-4 p-8 text-center">
      <p className="text-[6rem] leading-none font-extralight tracking-tight text-accent">404</p>
      <hr className="w-16 border-control" />
      <h1 className="text-2xl font-semibold">Page Not Found</h1>
      <p className="max-w-lg break-words text-muted">
        {isMissingPage(name)
          ? `The page "${name}" is not built yet.`
          : `The page "${name}" could not be found in this application.`}
      </p>
      <ButtonLink to="/" variant="primary" className="mt-2">
        <House aria-hidden /> Go Home
      </ButtonLink>
      <p className="mt-4 text-xs text-muted">{APP_NAME}</p>
    </main>
  )
}
