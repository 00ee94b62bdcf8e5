/** The stock file that a fragment is merged into. A long path wraps before the file's name. */
export const MergeTarget = ({ file }: { file: string }) => (
  <code>
    data/defs/invention/
    <wbr />
    {file}
  </code>
)
