/** A number with a comma between its thousands: "1,500.25". */
const WITH_THOUSANDS = /^\s*[-+]?[1-9]\d{0,2}(,\d{3})+(?![\d,])/

/** Makes a decimal comma, typed alone or pasted in a number, a point. Commas between thousands stay. */
export const withDecimalPoint = (text: string) => (WITH_THOUSANDS.test(text) ? text : text.replaceAll(',', '.'))
