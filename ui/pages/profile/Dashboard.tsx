import { Navigate } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'

/** The dashboard is a part of the profile; older links name it. */
export const Dashboard = () => <Navigate replace to={pagePath('UserProfile')} />
