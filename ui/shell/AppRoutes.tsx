import { Activity, type ComponentType, useEffect, useState } from 'react'
import { Navigate, Route, Routes } from 'react-router'
import { useAuth } from '#ui/data/session.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { PageFrame } from './PageFrame.tsx'
import { PageNotFound } from './PageNotFound.tsx'
import { pagesConfig } from './pagesConfig.ts'
import { SplashScreen } from './splash/SplashScreen.tsx'

const MINIMUM_SPLASH = 4000

/**
 * The splash stays at least this long after the scripts have loaded, so that the records can load too. On a slow
 * machine, the first page would otherwise show all counts as 0.
 */
const TIME_FOR_RECORDS = 1000

/** How long the splash has been visible. Returns 0 if the window is hidden, because then it has painted nothing yet. */
function splashAge(): number {
  const [firstPaint] = performance.getEntriesByType('paint')
  return firstPaint ? performance.now() - firstPaint.startTime : 0
}

/** Shows the splash until the session is ready and the splash was visible long enough. Then shows the pages. */
export function AppRoutes() {
  const { isLoadingAuth, isLoadingPublicSettings } = useAuth()
  const [wasShownLongEnough, setWasShownLongEnough] = useState(false)

  useEffect(() => {
    const timer = setTimeout(
      () => setWasShownLongEnough(true),
      Math.max(MINIMUM_SPLASH - splashAge(), TIME_FOR_RECORDS),
    )
    return () => clearTimeout(timer)
  }, [])

  const isLoading = isLoadingAuth || isLoadingPublicSettings
  const isReady = wasShownLongEnough && !isLoading

  return (
    <>
      {!isReady && <SplashScreen message={isLoading ? 'Starting up...' : 'Getting everything ready...'} />}
      {/* Rendered behind the splash, so that the page is there as soon as the splash closes. */}
      <Activity mode={isReady ? 'visible' : 'hidden'}>
        <RouteTable />
      </Activity>
    </>
  )
}

function RouteTable() {
  const { Pages, mainPage } = pagesConfig
  const entries: [string, ComponentType][] = Object.entries(Pages)
  const MainPage = Pages[mainPage]
  return (
    <Routes>
      <Route path="/" element={<PageFrame page={MainPage} currentPageName={mainPage} />} />
      {entries.map(([name, page]) => (
        <Route key={name} path={`/${name}`} element={<PageFrame page={page} currentPageName={name} />} />
      ))}
      <Route path="/ServerSuiteHub" element={<Navigate replace to={pagePath('LauncherSuiteHub')} />} />
      <Route path="/Incarnates" element={<Navigate replace to={pagePath('ManageIncarnatePowers')} />} />
      <Route path="*" element={<PageNotFound />} />
    </Routes>
  )
}
