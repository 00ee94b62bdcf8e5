import type { GoneNames } from '#bridge/launcherChannels.ts'
import { NameList } from './NameList.tsx'

/** Lists content of earlier deploys that is still on the server but no longer in the exported folder. */
export const WhatIsGone = ({ gone }: { gone: readonly GoneNames[] }) => (
  <div className="grid gap-2">
    {gone.map(({ folder, names }) => (
      <div key={folder} className="grid gap-2">
        <p className="wrap-anywhere">
          {folder
            ? `This came from ${folder}, which is not there now. If it is on a drive that is unplugged, keep this on the server:`
            : 'Earlier deploys have brought this to the server, and your folder of creations no longer has it:'}
        </p>
        <NameList names={names} />
      </div>
    ))}
    <p>A rollback brings it back. If you keep it, the next deploy asks again. Press Escape to deploy nothing.</p>
  </div>
)
