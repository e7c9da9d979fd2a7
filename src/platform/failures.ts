/** What is told of anything that can be thrown: an error, a native module's rejection, a server's refusal. */

export function failureText(error: unknown, length?: number): string {
  const text = error instanceof Error ? error.message : String(error);
  return text.slice(0, length);
}

/** For people: only what the failure says itself, and nothing when that is nothing. */
export function failureMessage(failure: unknown): string {
  const { message } = (failure ?? {}) as { message?: unknown };
  return typeof message === 'string' ? message : '';
}

/** By which device kits tell their refusals apart, such as "PERMISSION_DENIED". */
export function failureCode(failure: unknown): string | undefined {
  const { code } = (failure ?? {}) as { code?: unknown };
  return typeof code === 'string' ? code : undefined;
}

export function hasErrorCode(value: unknown, code: string): boolean {
  return failureCode(value) === code;
}
