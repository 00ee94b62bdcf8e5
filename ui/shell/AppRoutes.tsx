import { Activity, type ComponentType, useEffect, useState } from 'react'
import { Navigate, Route, Routes } from 'react-router'
import { useAuth } from '#ui/data/session.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { PageFrame } from './PageFrame.tsx'
import { PageNotFound } from './PageNotFound.tsx'
import { pagesConfig } from './pagesConfig.ts'
import { SplashScreen } from './splash/SplashScreen.tsx'

const MINIMUM_SPLASH = 4000

/** On a slow machine the scripts alone may take the splash's time. Without this the page would first show all counts as 0. */
const TIME_TO_READ = 1000

/** How long the splash has been on the screen. A window that is out of sight has painted nothing yet. */
function splashAge(): number {
  const [firstPaint] = performance.getEntriesByType('paint')
  return firstPaint ? performance.now() - firstPaint.startTime : 0
}

/** Holds the splash until the session is ready and the splash has had its time, then shows the pages. */
export function AppRoutes() {
  const { isLoadingAuth, isLoadingPublicSettings } = useAuth()
  const [hadItsTime, setHadItsTime] = useState(false)

  useEffect(() => {
    const timer = setTimeout(() => setHadItsTime(true), Math.max(MINIMUM_SPLASH - splashAge(), TIME_TO_READ))
    return () => clearTimeout(timer)
  }, [])

  const isLoading = isLoadingAuth || isLoadingPublicSettings
  const isReady = hadItsTime && !isLoading

  return (
    <>
      {!isReady && <SplashScreen message={isLoading ? 'Starting up...' : 'Getting everything ready...'} />}
      {/* Drawn out of sight meanwhile, so that the page stands the moment the splash goes. */}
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
