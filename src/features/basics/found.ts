/** What a table was searched for. The tables are fixed, so what is missing is a mistake in them. */
export function found<Value>(value: Value | undefined, message: string): Value {
  if (value === undefined) throw new Error(message);
  return value;
}
