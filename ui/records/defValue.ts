/** What a value of a definition file is once it is read. */
export type DefValue = string | number | boolean

/** Definition keys and their values, in the order of the file. The keys come from outside: ask with `Object.hasOwn`. */
export type DefFields = Record<string, DefValue>
