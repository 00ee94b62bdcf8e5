/** What a text holds as JSON; undefined when it is missing or no JSON. */
export function parseJson(text: string | null | undefined): unknown {
  try {
    return text ? JSON.parse(text) : undefined
  } catch {
    return undefined
  }
}

/** The list that a text holds; undefined when it holds anything else. */
export function parseJsonList(text: string | null | undefined): unknown[] | undefined {
  const list = parseJson(text)
  return Array.isArray(list) ? list : undefined
}
