/*
 * Defines the batch files that the portal can launch, with the look of their buttons. The portal
 * shows the list in the order written here.
 */
import { CirclePlay, Gamepad2, Globe, type LucideIcon, Settings, Square, UserCog } from 'lucide-react'
import type { BatchFileKey } from '../tools/cityVault.ts'

export interface ServerBatchButton {
  /**
   * Both the file name and the key for looking up its check. From "Client.bat", the launch tries
   * "Client.lnk" first, then "Client.bat".
   */
  key: BatchFileKey
  label: string
  Icon: LucideIcon
  tone: string
}

export const SERVER_BATCH_BUTTONS: readonly ServerBatchButton[] = [
  { key: 'Startup_Server.bat', label: 'Startup Server', Icon: CirclePlay, tone: 'text-success' },
  { key: 'Startup_Server_All_Maps.bat', label: 'Startup Server (All Maps)', Icon: Globe, tone: 'text-success' },
  { key: 'Shutdown_Server.bat', label: 'Shutdown Server', Icon: Square, tone: 'text-danger' },
  { key: 'Client.bat', label: 'Client', Icon: Gamepad2, tone: 'text-info' },
  { key: 'Account_Tool.bat', label: 'Account Tool', Icon: UserCog, tone: 'text-active' },
]

export const CONFIGURE_SERVER: ServerBatchButton = {
  key: 'Configure_Your_Server.bat',
  label: 'Configure Your Server',
  Icon: Settings,
  tone: 'text-active',
}
