import { fetchAiStream, readAiStream } from './aiStream';
import { setOnConsentRequired } from './apiClient';

const ask = jest.fn<Promise<Response>, [AbortSignal]>();
const askConsent = jest.fn<Promise<boolean>, []>();
const show = jest.fn();

const reply = (status: number, body: object = {}) => new Response(JSON.stringify(body), { status });
const read = (more?: { afterConsent: 'stop' }, signal = new AbortController().signal) =>
  readAiStream(ask, { signal, show, ...more });

beforeEach(() => {
  jest.resetAllMocks();
  setOnConsentRequired(askConsent);
});
afterEach(() => setOnConsentRequired(null));

test('once the user consents, the answer comes after all', async () => {
  ask.mockResolvedValueOnce(reply(451)).mockResolvedValueOnce(reply(200, { culture: 'Rice' }));
  askConsent.mockResolvedValueOnce(true);
  await expect(read()).resolves.toEqual({ kind: 'complete', text: '{"culture":"Rice"}' });
  expect(show).toHaveBeenLastCalledWith({ culture: 'Rice' });

  ask.mockResolvedValueOnce(reply(451));
  askConsent.mockResolvedValueOnce(false);
  await expect(read()).resolves.toMatchObject({ kind: 'refused', reason: 'consent' });

  // The question stands open; the caller doesn't wait for it.
  ask.mockResolvedValueOnce(reply(451));
  askConsent.mockReturnValueOnce(new Promise(() => {}));
  await expect(read({ afterConsent: 'stop' })).resolves.toMatchObject({ kind: 'refused' });
  expect(ask).toHaveBeenCalledTimes(4);
});

test.each([
  [403, { code: 'DAILY_LIMIT_EXCEEDED', error: 'Enough for today' }, 'Enough for today'],
  [429, {}, null],
])('a quota that is used up (%i) is no failure', async (status, body, message) => {
  ask.mockResolvedValueOnce(reply(status, body));
  await expect(read()).resolves.toEqual({ kind: 'refused', reason: 'quota', message });
});

test('other refusals reject, unless nobody waits any more', async () => {
  ask.mockImplementation(async () => reply(500));
  await expect(read()).rejects.toThrow('HTTP 500');
  await expect(read(undefined, AbortSignal.abort())).resolves.toEqual({ kind: 'dropped' });
});

test('an answer that never comes, or stops coming, rejects', async () => {
  jest.useFakeTimers();
  const halfway = new ReadableStream({ start: (body) => body.enqueue(new TextEncoder().encode('{"a')) });
  ask.mockImplementationOnce(
    (signal) => new Promise((_, reject) => signal.addEventListener('abort', reject)),
  );
  ask.mockResolvedValueOnce(new Response(halfway));
  for (const reason of ['no answer', 'broke off']) {
    const rejects = expect(read()).rejects.toThrow(reason);
    await jest.advanceTimersByTimeAsync(60_000);
    await rejects;
  }
  jest.useRealTimers();
});

test.each([
  [true, 200],
  [false, 451],
])('others who read the stream get it after consent (%s)', async (consents, status) => {
  const send = jest.spyOn(globalThis, 'fetch');
  send.mockResolvedValueOnce(reply(451)).mockResolvedValueOnce(reply(200));
  askConsent.mockResolvedValueOnce(consents);
  const response = await fetchAiStream('https://ai.test/chat', { method: 'POST', body: '{}' });
  expect(response.status).toBe(status);
  expect(send).toHaveBeenCalledTimes(consents ? 2 : 1);
});
