import { existsSync } from 'node:fs'
import { access } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { FailureWithFields, answer, messageOf } from '../answer.ts'
import type { HostSecurity } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'

const MERGE_TOOL = 'Tessmark Merge Tool'

/** The merge tool that ships with the program. */
export const defaultMergeTool = (security: HostSecurity) => security.resolveBundledAppPath(MERGE_TOOL)

const programOf = (mergeTool: string) => join(mergeTool, 'dist', 'tools', 'merge', 'pipeline-cli.js')

/**
 * The merge tool's path for files that users write themselves. An installed program keeps a copy beside its versions,
 * and each update renews it there.
 */
function lastingMergeTool({ shell, security }: Pick<HostServices, 'shell' | 'security'>): string {
  const copy = join(dirname(shell.programFolder), MERGE_TOOL)
  return shell.resourcesFolder && existsSync(programOf(copy)) ? copy : defaultMergeTool(security)
}

export function mergeToolHandlers({ shell, security }: Pick<HostServices, 'shell' | 'security'>) {
  async function findDefaultMergeTool() {
    const path = lastingMergeTool({ shell, security })
    try {
      await access(programOf(path))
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
