import { NameList } from './NameList.tsx'

/** Lists the content that is no longer on the server as it was deployed. */
export const WhatHasChanged = ({ names }: { names: readonly string[] }) => (
  <div className="grid gap-2">
    <p>
      The server has this in another version than yours. Somebody has changed it there, or another project has brought
      it:
    </p>
    <NameList names={names} />
    <p>
      If you keep the server’s, you won’t be asked again until one of the two versions changes. Press Escape to deploy
      nothing.
    </p>
  </div>
)
