/** What an exception says; empty when it says nothing. */
export function failureMessage(failure: unknown): string {
  return failure instanceof Error ? failure.message : '';
}
