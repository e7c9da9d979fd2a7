import { aiFetch } from '@/services/aiFetch';
import { requestConsent } from '@/stores/aiConsentStore';
import { showToast } from '@/stores/toastStore';

import { fetchConversationMessages } from '../api';
import { useConversationStore } from '../stores/conversationStore';
import type { ConversationMessage } from '../types';
import { createConversationSession } from './conversationSession';

jest.mock('@/services/aiFetch', () => ({
  aiFetch: jest.fn(),
  resolveApiUrl: (path: string) => `https://server${path}`,
}));
jest.mock('../api', () => ({ fetchConversationMessages: jest.fn() }));
jest.mock('@/stores/aiConsentStore', () => ({ requestConsent: jest.fn() }));
jest.mock('@/stores/toastStore', () => ({ showToast: jest.fn() }));
const send = jest.mocked(aiFetch);
const fetchMessages = jest.mocked(fetchConversationMessages);

const settled = () => new Promise((resolve) => setTimeout(resolve, 30));
const said = (id: string, role: string, text: string, metadata = {}): ConversationMessage => ({
  id,
  role,
  parts: [{ type: 'text', text }],
  metadata,
});

/** A reply in the chat library's stream. */
function reply(conversationId: string, chunks: object[] = []): Response {
  const events = [{ type: 'start', messageId: 'reply' }, ...chunks, { type: 'finish' }];
  const text = events.map((event) => `data: ${JSON.stringify(event)}\n\n`).join('');
  const body = new ReadableStream({
    start(controller) {
      controller.enqueue(new TextEncoder().encode(text));
      controller.close();
    },
  });
  return {
    ok: true,
    status: 200,
    headers: new Headers({ 'X-Conversation-Id': conversationId }),
    body,
  } as Response;
}
const refusal = (status: number, problem: object) =>
  ({ ok: false, status, headers: new Headers(), json: async () => problem }) as Response;

function openSession() {
  const session = createConversationSession();
  session.open();
  const texts = () =>
    session.chat.messages.map(({ parts }) =>
      parts.map((part) => (part.type === 'text' ? part.text : '')).join(''),
    );
  const requests = () => send.mock.calls.map(([, options]) => JSON.parse(String(options?.body)));
  return { session, texts, requests };
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation();
  useConversationStore.setState({ activeConversationId: null, historyRevision: 0 });
  fetchMessages.mockResolvedValue(undefined);
});

test('a new conversation takes its id from the reply, and the stored messages bring the translations', async () => {
  const { session, texts, requests } = openSession();
  const translations = [{ thai: 'สวัสดี', target: 'hello' }];
  send.mockResolvedValue(reply('c1'));
  fetchMessages.mockResolvedValueOnce([
    said('m1', 'user', 'hi'),
    said('reply', 'assistant', 'สวัสดี', { translations }),
  ]);
  session.sendText(' hi ', false);
  await settled();
  expect(texts()).toEqual(['hi', 'สวัสดี']);
  expect(session.store.getState().autoplayMessageId).toBe('reply');
  expect(useConversationStore.getState()).toMatchObject({ activeConversationId: 'c1', historyRevision: 2 });

  send.mockResolvedValue(reply('c1'));
  session.sendText('and now?', false);
  await settled();
  const [first, second] = requests();
  expect(first).toEqual({
    userMessage: 'hi',
    locale: 'en',
    mode: 'agent',
    style: 'free',
    memoryEnabled: false,
  });
  expect(second.conversationId).toBe('c1');
  expect(useConversationStore.getState().historyRevision).toBe(2);
});

test('what was said in another tab shows, but never in place of what is being said here', async () => {
  const { session, texts } = openSession();
  const begun = [said('m1', 'user', 'hi'), said('m2', 'assistant', 'Hello')];
  const goneOn = [...begun, said('m3', 'user', 'there'), said('m4', 'assistant', 'Yes')];
  fetchMessages.mockResolvedValueOnce(begun);
  await session.openConversation('c1');
  fetchMessages.mockResolvedValueOnce(goneOn);
  await session.catchUp();
  expect(texts()).toEqual(['hi', 'Hello', 'there', 'Yes']);

  let answer = (_messages: unknown[]) => {};
  fetchMessages.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const late = session.catchUp();
  send.mockReturnValue(new Promise(() => {}));
  session.sendText('and now?', false);
  answer([...goneOn, ...goneOn]);
  await late;
  expect(texts()).toEqual(['hi', 'Hello', 'there', 'Yes', 'and now?']);
});

test('after a reply without Thai no older one is read aloud', async () => {
  const { session } = openSession();
  const stored = [said('old', 'assistant', 'สวัสดี', { translations: [{ thai: 'สวัสดี', target: 'hello' }] })];
  fetchMessages.mockResolvedValueOnce(stored);
  await session.openConversation('c1');
  send.mockResolvedValue(reply('c1'));
  fetchMessages.mockResolvedValueOnce([
    ...stored,
    said('m', 'user', 'ok'),
    said('reply', 'assistant', 'Fine!'),
  ]);
  session.sendText('ok', true);
  await settled();
  expect(session.chat.messages).toHaveLength(3);
  expect(session.store.getState().autoplayMessageId).toBeNull();
});

test('what the server never got returns to the composer, and stands once after the next try', async () => {
  const { session, texts } = openSession();
  send.mockRejectedValueOnce(new TypeError('Network request failed'));
  session.sendText('hello', false);
  await settled();
  expect(session.store.getState().prefill).toEqual({ text: 'hello', key: 1 });
  expect(showToast).toHaveBeenCalledTimes(1);
  expect(fetchMessages).not.toHaveBeenCalled();

  send.mockResolvedValueOnce(reply('c1'));
  session.sendText('hello', false);
  await settled();
  expect(texts()).toEqual(['hello', '']);
});

test('what is written to a conversation that was deleted elsewhere begins a new one', async () => {
  const { session, texts, requests } = openSession();
  fetchMessages.mockResolvedValueOnce([said('a', 'user', 'old')]);
  await session.openConversation('gone');
  const problem = { code: 'CONVERSATION_NOT_FOUND', error: 'It is no longer there' };
  send.mockResolvedValueOnce(refusal(404, problem));
  session.sendText('hello', true);
  await settled();
  expect(showToast).toHaveBeenCalledWith(problem.error, 'error');
  expect([texts(), session.store.getState().prefill.text]).toEqual([[], 'hello']);

  send.mockResolvedValueOnce(reply('c2'));
  session.sendText('hello', true);
  await settled();
  expect(requests().map(({ conversationId }) => conversationId)).toEqual(['gone', undefined]);
});

test('a reply that breaks off is fetched whole, and where no reply begins the message returns', async () => {
  const { session, texts } = openSession();
  const half = () =>
    reply('c1', [{ type: 'text-start', id: 't' }, { type: 'text-delta', id: 't', delta: 'Hel' }, {}]);
  send.mockResolvedValueOnce(half());
  fetchMessages.mockResolvedValueOnce([said('m', 'user', 'hi'), said('reply', 'assistant', 'Hello!')]);
  session.sendText('hi', false);
  await settled();
  expect(texts()).toEqual(['hi', 'Hello!']);
  expect(showToast).not.toHaveBeenCalled();

  // Without a connection the rest comes once it is back.
  const goneOn = ['hi', 'Hello!', 'again', 'Hello again!'];
  const stored = goneOn.map((text, index) => said(`m${index}`, index % 2 ? 'assistant' : 'user', text));
  send.mockResolvedValueOnce(half());
  const offline = new TypeError('Failed to fetch');
  fetchMessages.mockRejectedValueOnce(offline).mockRejectedValueOnce(offline).mockResolvedValueOnce(stored);
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  session.sendText('again', false);
  await jest.advanceTimersByTimeAsync(5000);
  expect(texts().at(-1)).toBe('Hel');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(texts()).toEqual(goneOn);
  jest.useRealTimers();

  const loginPage = new Blob(['<html>Welcome to Wi-Fi']).stream();
  send.mockResolvedValueOnce({ ok: true, headers: new Headers(), body: loginPage } as unknown as Response);
  session.sendText('fine', false);
  await settled();
  expect(session.store.getState().prefill.text).toBe('fine');
  expect(showToast).toHaveBeenCalledTimes(2);
});

test('without consent the message waits for it, and is sent once more', async () => {
  const { session, texts, requests } = openSession();
  const ref = { fileKey: 'key 1', mediaType: 'image/jpeg', fileName: 'image.jpg', fileSize: 9 };
  const attachment = { kind: 'image' as const, previewUri: 'blob:1', ref };
  session.attachments.restore(attachment);
  send.mockResolvedValue(refusal(451, { code: 'AI_CONSENT_REQUIRED' }));
  jest.mocked(requestConsent).mockResolvedValueOnce(true);
  session.sendText('', false);
  await settled();
  expect(requests()).toHaveLength(2);
  expect(requests()[1]).toMatchObject({ userMessage: 'image', fileKey: 'key 1', fileSize: 9 });
  // The second refusal asks no more.
  expect(requestConsent).toHaveBeenCalledTimes(1);
  expect(texts()).toEqual([]);
  expect(session.attachments.store.getState().attachment).toEqual(attachment);

  jest.mocked(requestConsent).mockResolvedValueOnce(false);
  session.sendText('look', false);
  await settled();
  expect(requests()).toHaveLength(3);
  expect(session.store.getState().prefill.text).toBe('look');
});

test.each([
  [{ code: 'AI_LOCKED_LEARN_WORDS', error: 'Learn 10 words first' }, 'Learn 10 words first'],
  [{ error: 'CONVERSATION_FULL' }, 'This conversation is full. Start a new chat to keep learning.'],
  [{}, 'The service is temporarily unavailable. Please try again later.'],
])('a refusal with %j says "%s"', async (problem, message) => {
  send.mockResolvedValueOnce(refusal(403, problem));
  openSession().session.sendText('hello', false);
  await settled();
  expect(showToast).toHaveBeenCalledWith(message, 'error');
});

test('a conversation that is opened shows nothing of the last one, whatever answers last', async () => {
  const { session, texts } = openSession();
  let answerA: (messages: unknown[]) => void = () => {};
  fetchMessages.mockReturnValueOnce(new Promise((resolve) => (answerA = resolve)));
  fetchMessages.mockResolvedValueOnce([said('b', 'user', 'B')]);
  let signal: AbortSignal | null | undefined;
  send.mockImplementationOnce((_, options) => {
    signal = options?.signal;
    return new Promise((_resolve, reject) => {
      signal?.addEventListener('abort', () => reject(Object.assign(new Error(), { name: 'AbortError' })));
    });
  });
  session.sendText('under way', false);
  await settled();
  void session.openConversation('a');
  expect([signal?.aborted, texts(), session.store.getState().isOpening]).toEqual([true, [], true]);
  await session.openConversation('b');
  answerA([said('a', 'user', 'A')]);
  await settled();
  expect(texts()).toEqual(['B']);
  expect(useConversationStore.getState().activeConversationId).toBe('b');
});
