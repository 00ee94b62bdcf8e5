/** All names that a question or a result is about, however many: a long list scrolls. */
export const NameList = ({ names }: { names: readonly string[] }) => (
  <ul
    tabIndex={0}
    className="max-h-48 overflow-y-auto rounded-lg border border-line bg-sunken px-3 py-2 text-sm text-ink"
  >
    {names.map(name => (
      <li key={name} className="wrap-anywhere">
        {name}
      </li>
    ))}
  </ul>
)
