import { NameList } from './NameList.tsx'

/** Lists what the server has in another version than the exports. */
export const WhatHasChanged = ({ names }: { names: readonly string[] }) => (
  <div className="grid gap-2">
    <p>
      The server has this in another version than yours. It is the server’s own, or somebody has changed it there since
      it was deployed:
    </p>
    <NameList names={names} />
    <p>
      If you keep the server’s, you won’t be asked again until one of the two versions changes. Press Escape to deploy
      nothing, for example to rename what only has the same name.
    </p>
  </div>
)
