import { access } from 'node:fs/promises'
import { join } from 'node:path'
import { FailureWithFields, answer, messageOf } from '../answer.ts'
import type { HostSecurity } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'

/** The merge tool that ships with the program. */
export const defaultMergeTool = (security: HostSecurity) => security.resolveBundledAppPath('Tessmark Merge Tool')

export function mergeToolHandlers({ security }: HostServices) {
  async function findDefaultMergeTool() {
    const path = defaultMergeTool(security)
    try {
      await access(join(path, 'dist', 'tools', 'merge', 'pipeline-cli.js'))
    } catch (error) {
      throw new FailureWithFields(messageOf(error, ''), { path })
    }
    security.registerTrustedRoot(path)
    return { path }
  }

  return {
    'launcher:get-default-merge-tool-path': answer(findDefaultMergeTool, 'Bundled merge tool is unavailable.'),
  }
}
