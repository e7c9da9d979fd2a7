/**
 * The platform's fetch, with two things that every platform then does alike: the session cookie stays out (only the
 * authentication client uses it), and a cancelled request fails with the name "AbortError", which phones don't give it.
 */
export async function sendRequest(
  address: string,
  options: Omit<RequestInit, 'credentials'>,
): Promise<Response> {
  try {
    return await fetch(address, { ...options, credentials: 'omit' });
  } catch (error) {
    if (!options.signal?.aborted || isAbortError(error)) throw error;
    throw Object.assign(new Error('The request was cancelled'), { name: 'AbortError', cause: error });
  }
}

export function isAbortError(error: unknown): boolean {
  return (error as { name?: unknown } | null | undefined)?.name === 'AbortError';
}
