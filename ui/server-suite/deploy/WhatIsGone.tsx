/** Lists content of earlier deploys that is still on the server but no longer in the exported folder. */
export const WhatIsGone = ({ names }: { names: readonly string[] }) => (
  <div className="grid gap-2">
    <p>Earlier deploys have brought this to the server, and your folder of creations no longer has it:</p>
    <ul className="list-disc pl-5 text-ink">
      {names.map(name => (
        <li key={name} className="wrap-anywhere">
          {name}
        </li>
      ))}
    </ul>
    <p>A rollback brings it back.</p>
  </div>
)
