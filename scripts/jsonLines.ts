/** A list as the text of a JSON file, with a line for each item: whoever compares two of them sees what has changed. */
export const jsonLines = (list: readonly object[]): string =>
  `[\n${list.map(item => JSON.stringify(item)).join(',\n')}\n]\n`
