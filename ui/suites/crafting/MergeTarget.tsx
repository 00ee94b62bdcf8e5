/** The stock file that a fragment joins. A long path breaks before the file's name. */
export const MergeTarget = ({ file }: { file: string }) => (
  <code>
    data/defs/invention/
    <wbr />
    {file}
  </code>
)
