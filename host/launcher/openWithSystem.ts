import type { HostServices } from '../services.ts'

/** Opens a folder or document, or starts a program. Fails with what the system's handler reports. */
export async function openWithSystem({ shell }: HostServices, path: string): Promise<void> {
  const fault = await shell.openPath(path)
  if (fault) throw new Error(fault)
}
