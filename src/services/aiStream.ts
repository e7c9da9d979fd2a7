import { aiFetch, type AiFetchOptions, aiQuotaErrorMessage } from './aiFetch';
import { ApiError, askForAiConsent } from './apiClient';
import { answerInTime, wholeBody } from './sendRequest';
import { readStreamedJson } from './streamedJson';

export type AiStreamEnd =
  | { kind: 'complete'; text: string }
  /** `message` is the server's own explanation for the user, where it gives one. */
  | { kind: 'refused'; reason: 'consent' | 'quota'; message: string | null }
  /** The signal was aborted: nobody waits for the answer any more. */
  | { kind: 'dropped' };

interface AiStreamReader {
  signal: AbortSignal;
  /** Gets what the answer says so far, again and again while it grows. */
  show: (partial: object) => void;
  /** When the user consents only now: whether the answer still comes, or waits for the next press. */
  afterConsent?: 'repeat' | 'stop';
}

/**
 * Reads an AI answer that streams in as one JSON value, in the script that the user reads. `ask` sends the request with
 * `aiFetch`. Rejects when there is no connection, for any other refusal, and when the stream breaks off.
 */
export async function readAiStream(
  ask: (signal: AbortSignal) => Promise<Response>,
  { signal, show, afterConsent = 'repeat' }: AiStreamReader,
): Promise<AiStreamEnd> {
  try {
    let response = await answerInTime(ask, { signal });
    if (response.status === 451 && !signal.aborted) {
      const answer = askForAiConsent();
      if (afterConsent === 'stop' || !(await answer)) {
        return signal.aborted ? { kind: 'dropped' } : { kind: 'refused', reason: 'consent', message: null };
      }
      if (!signal.aborted) response = await answerInTime(ask, { signal });
    }
    if (signal.aborted) return { kind: 'dropped' };
    if (response.status === 403 || response.status === 429) {
      return {
        kind: 'refused',
        reason: 'quota',
        message: aiQuotaErrorMessage(await wholeBody(response.text())),
      };
    }
    if (!response.ok) throw new ApiError(response.status);

    const text = await readStreamedJson(response, (partial) => {
      if (!signal.aborted) show(partial);
    });
    return signal.aborted ? { kind: 'dropped' } : { kind: 'complete', text };
  } catch (error) {
    if (signal.aborted) return { kind: 'dropped' };
    throw error;
  }
}

/**
 * `aiFetch` for answers that somebody else reads, such as the chat library. Once the user consents, the answer comes
 * after all; the reader gets every other refusal as it is.
 */
export async function fetchAiStream(address: string, options: AiFetchOptions): Promise<Response> {
  const response = await aiFetch(address, options);
  if (response.status !== 451 || options.signal?.aborted || !(await askForAiConsent())) return response;
  return options.signal?.aborted ? response : aiFetch(address, options);
}
