import { answerInTime, sendRequest } from './sendRequest';

test('a request that gets no answer is cancelled, but not while it still sends', async () => {
  jest.useFakeTimers();
  let signal: AbortSignal | null | undefined;
  jest.spyOn(globalThis, 'fetch').mockImplementation((_, options) => {
    signal = options?.signal;
    return new Promise((_resolve, reject) => signal?.addEventListener('abort', reject));
  });
  const send = (ownSignal: AbortSignal) => sendRequest('/upload', { signal: ownSignal });
  const refused = answerInTime(send, { bytesSent: 1_000_000 }).catch((error: Error) => error.message);
  jest.advanceTimersByTime(75_000);
  expect(signal?.aborted).toBe(false);
  jest.advanceTimersByTime(10_000);
  expect([signal?.aborted, await refused]).toEqual([true, 'The server gave no answer']);
  jest.useRealTimers();
});
