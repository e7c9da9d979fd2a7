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

/** As long as the API client waits. */
const LONGEST_WAIT_MS = 30_000;
/** What a slow line carries. */
const SLOW_BYTES_PER_MS = 20;

interface Sending {
  signal?: AbortSignal | null;
  /** They take time of their own. */
  bytesSent?: number;
}

/**
 * For requests without a time limit of their own: `answerInTime((signal) => aiFetch(path, { signal }))`. One that gets no
 * answer is cancelled, or it could get through after the learner has tried again.
 */
export async function answerInTime(
  send: (signal: AbortSignal) => Promise<Response>,
  { signal, bytesSent = 0 }: Sending = {},
): Promise<Response> {
  const canceller = new AbortController();
  const cancel = () => canceller.abort();
  if (signal?.aborted) cancel();
  // Also while the reply streams in.
  signal?.addEventListener('abort', cancel);
  let isLate = false;
  const timer = setTimeout(
    () => {
      isLate = true;
      cancel();
    },
    LONGEST_WAIT_MS + bytesSent / SLOW_BYTES_PER_MS,
  );
  try {
    return await send(canceller.signal);
  } catch (error) {
    throw isLate ? new TypeError('The server gave no answer', { cause: error }) : error;
  } finally {
    clearTimeout(timer);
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
