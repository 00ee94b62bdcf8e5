import { Navigate } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'

/** Older links use this name for the Server Suite. */
export const LauncherSuite = () => <Navigate replace to={pagePath('LauncherSuiteHub')} />
