/*
 * Stores a render error in two steps: first the error alone, which brings up the screen, then the
 * same error with its component stack. Nothing here clears the failure again.
 */
import { Component, type ErrorInfo, type ReactNode } from 'react'
import { ErrorScreen } from './ErrorScreen.tsx'

interface Failure {
  error: unknown
  componentStack: string
}

/** Shows the error screen if anything below it fails to render. */
export class AppErrorBoundary extends Component<{ children: ReactNode }, { failure: Failure | undefined }> {
  override state: { failure: Failure | undefined } = { failure: undefined }

  /**
   * React passes no component stack here, so it stays empty until `componentDidCatch` fills it in.
   */
  static getDerivedStateFromError(error: unknown) {
    return { failure: { error, componentStack: '' } }
  }

  override componentDidCatch(error: unknown, info: ErrorInfo) {
    console.error('Uncaught error:', error, info)
    this.setState({ failure: { error, componentStack: info.componentStack ?? '' } })
  }

  override render() {
    const { failure } = this.state
    // Tests the wrapper object, so a thrown `null` counts too.
    return failure ? <ErrorScreen {...failure} /> : this.props.children
  }
}
