import { Navigate } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'

/** Older links lead to this page. The dashboard is part of the profile. */
export const Dashboard = () => <Navigate replace to={pagePath('UserProfile')} />
