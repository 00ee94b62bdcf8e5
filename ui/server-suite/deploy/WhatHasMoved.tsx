import type { MovedFolder } from '#bridge/launcherChannels.ts'

/** Names the folder that the exports may have been in at earlier deploys. */
export const WhatHasMoved = ({ folder, machine }: Omit<MovedFolder, 'record'>) => (
  <div className="grid gap-2">
    <p className="wrap-anywhere">
      Nothing has been deployed from this folder on this computer yet. Earlier deploys came from {folder} on the
      computer {machine}.
    </p>
    <p>
      If that was your folder, choose Yes. Tessmark then knows what it has put on the server, and finds what you have
      changed or deleted since. If it belongs to somebody else, or you use both, choose No.
    </p>
    <p>Press Escape to deploy nothing.</p>
  </div>
)
