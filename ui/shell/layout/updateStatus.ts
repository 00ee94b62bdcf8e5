import { CircleCheck, Download, type LucideIcon, PowerOff, RefreshCw, TriangleAlert } from 'lucide-react'
import type { UpdaterState } from '#bridge/updaterChannels.ts'

interface StatusDisplay {
  label: string
  icon: LucideIcon
  spins?: true
  tone: 'neutral' | 'calm' | 'attention'
}

export const UPDATE_STATUS_DISPLAY: Readonly<Record<UpdaterState['status'], StatusDisplay>> = {
  idle: { label: 'Check for updates', icon: RefreshCw, tone: 'neutral' },
  checking: { label: 'Checking...', icon: RefreshCw, spins: true, tone: 'neutral' },
  available: { label: 'Update available', icon: Download, tone: 'attention' },
  downloading: { label: 'Downloading...', icon: Download, tone: 'attention' },
  downloaded: { label: 'Restart to update', icon: CircleCheck, tone: 'attention' },
  'not-available': { label: "You're up to date", icon: CircleCheck, tone: 'calm' },
  unconfigured: { label: 'Updates not configured', icon: PowerOff, tone: 'neutral' },
  error: { label: 'Update error', icon: TriangleAlert, tone: 'neutral' },
}

/** Shown after the user has agreed to install, until the program closes. The host has no status for this. */
export const INSTALLING_DISPLAY: StatusDisplay = {
  label: 'Installing...',
  icon: RefreshCw,
  spins: true,
  tone: 'attention',
}

/** A newer host may report a status that this page doesn't know. It is shown as `idle`. */
export const displayOfStatus = (status: UpdaterState['status']) =>
  Object.hasOwn(UPDATE_STATUS_DISPLAY, status) ? UPDATE_STATUS_DISPLAY[status] : UPDATE_STATUS_DISPLAY.idle
