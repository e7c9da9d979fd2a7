import { withTimeout } from '@/platform/withTimeout';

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

/** From the reply's head to its end, on a slow line too. */
const LONGEST_BODY_MS = 60_000;

/**
 * For the body of a reply: `wholeBody(response.text())`. When the connection is lost after the head, browsers let the
 * reading fail, but an iPhone never ends it.
 */
export function wholeBody<Body>(reading: Promise<Body>): Promise<Body> {
  return withTimeout(reading, LONGEST_BODY_MS, () => new TypeError('The reply broke off'));
}

export function isAbortError(error: unknown): boolean {
  return (error as { name?: unknown } | null | undefined)?.name === 'AbortError';
}
