/** What an exception says; empty when it says nothing. */
export function failureMessage(failure: unknown): string {
  return failure instanceof Error ? failure.message : '';
}

/** The code by which platform kits tell their exceptions apart. */
export function failureCode(failure: unknown): string | undefined {
  const { code } = (failure ?? {}) as { code?: unknown };
  return typeof code === 'string' ? code : undefined;
}
