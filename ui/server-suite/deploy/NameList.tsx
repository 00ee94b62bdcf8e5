/** A list of names. It scrolls if it is long. */
export const NameList = ({ names }: { names: readonly string[] }) => (
  <ul
    tabIndex={0}
    className="max-h-48 overflow-y-auto rounded-lg border border-line bg-sunken px-3 py-2 text-sm text-ink"
  >
    {names.map(name => (
      <li key={name} className="pl-4 -indent-4 wrap-anywhere">
        {name}
      </li>
    ))}
  </ul>
)
