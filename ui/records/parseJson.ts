/** Parses a text as JSON; undefined if it is missing or no JSON. */
export function parseJson(text: string | null | undefined): unknown {
  try {
    return text ? JSON.parse(text) : undefined
  } catch {
    return undefined
  }
}

/** Parses a text as a JSON list; undefined if it is anything else. */
export function parseJsonList(text: string | null | undefined): unknown[] | undefined {
  const list = parseJson(text)
  return Array.isArray(list) ? list : undefined
}
