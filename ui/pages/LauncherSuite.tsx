import { Navigate } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'

/** The Server Suite's name in older links. */
export const LauncherSuite = () => <Navigate replace to={pagePath('LauncherSuiteHub')} />
