import { ApiError, setOnConsentRequired } from '@/services/apiClient';
import { transcribeThaiSentence } from '@/services/thaiTranscription';

import * as api from '../api';
import { chooseLanguage, readExplanation } from './translateRules';
import { createTranslateStore } from './translateStore';

jest.mock('../api');
jest.mock('@/services/thaiTranscription');

const translate = jest.mocked(api.translateText);
const explain = jest.mocked(api.streamTranslateExplanation);
const askConsent = jest.fn<Promise<boolean>, []>();
const transcribe = jest.mocked(transcribeThaiSentence);

const WORDS = [{ thai: 'สวัสดี', ipa: 'sà-wàt-dii', start: 0, end: 6 }];

beforeEach(() => {
  jest.resetAllMocks();
  setOnConsentRequired(askConsent);
  transcribe.mockResolvedValue({ success: true, ipa: '', words: WORDS });
});

function open() {
  const store = createTranslateStore();
  store.setState({ from: 'zh', to: 'th' });
  return store;
}

async function openTranslated() {
  const store = open();
  translate.mockResolvedValueOnce({ success: true, translation: 'สวัสดี' });
  store.getState().editSource('你好');
  await store.getState().translate();
  return store;
}

function reply(text: string): Response {
  return { ok: true, status: 200, text: async () => text } as Response;
}

test('a text is sent once, again after an edit, and again after a failure', async () => {
  const store = await openTranslated();
  expect(store.getState()).toMatchObject({ translation: 'สวัสดี', words: WORDS, isTranslating: false });
  await store.getState().translate();
  expect(translate).toHaveBeenCalledTimes(1);

  store.getState().editSource('你好');
  expect(store.getState().translation).toBe('');
  translate.mockRejectedValueOnce(new ApiError(500));
  await store.getState().translate();
  expect(store.getState()).toMatchObject({ translateError: 'translate.error', isTranslating: false });
  translate.mockResolvedValueOnce({ success: false, translation: '' });
  await store.getState().translate();
  expect(store.getState().translateError).toBe('translate.notUnderstood');
  translate.mockRejectedValueOnce(new ApiError(401));
  await store.getState().translate();
  expect(store.getState().translateError).toBe('translate.loginRequired');
  translate.mockResolvedValueOnce({ success: true, translation: 'สวัสดี' });
  await store.getState().translate();
  expect(store.getState()).toMatchObject({ translateError: null, translation: 'สวัสดี' });
});

test.each([
  ['ห้องน้ำอยู่ไหน', 'zh', 'th', 'th', 'zh'],
  ['你好', 'th', 'zh', 'zh', 'th'],
  ['“ขอบคุณ” 怎么读', 'zh', 'th', 'zh', 'th'],
  ['555', 'th', 'zh', 'th', 'zh'],
] as const)('"%s", with %s to %s chosen, is translated from %s to %s', async (text, from, to, ...pair) => {
  const store = open();
  store.setState({ from, to });
  translate.mockResolvedValueOnce({ success: true, translation: '…' });
  store.getState().editSource(text);
  await store.getState().translate();
  expect(translate).toHaveBeenCalledWith({ text, from: pair[0], to: pair[1] });
  expect(store.getState()).toMatchObject({ from: pair[0], to: pair[1] });
});

test('a reply to a text that has changed since is dropped', async () => {
  const store = open();
  store.getState().editSource('你好');
  translate.mockResolvedValueOnce({ success: true, translation: 'สวัสดี' });
  const overtaken = store.getState().translate();
  store.getState().editSource('你');
  await overtaken;
  expect(store.getState()).toMatchObject({ translation: '', words: null, isTranslating: false });
});

test('another language drops the result, also one that is still on its way', async () => {
  const store = await openTranslated();
  store.getState().chooseLanguage('from', 'en');
  expect(store.getState()).toMatchObject({ from: 'en', to: 'th', translation: '', words: null });

  translate.mockResolvedValueOnce({ success: true, translation: 'สวัสดี' });
  const overtaken = store.getState().translate();
  store.getState().chooseLanguage('from', 'zh');
  await overtaken;
  expect(store.getState()).toMatchObject({ from: 'zh', translation: '', isTranslating: false });
});

test('a swap turns the result around without asking again', async () => {
  const store = await openTranslated();
  store.getState().swap();
  const turned = { from: 'th', to: 'zh', sourceText: 'สวัสดี', translation: '你好', words: null };
  expect(store.getState()).toMatchObject(turned);
  await store.getState().translate();
  expect(translate).toHaveBeenCalledTimes(1);
  expect(transcribe).toHaveBeenCalledTimes(1);

  store.getState().swap();
  expect(transcribe).toHaveBeenCalledTimes(2);
});

test('an explanation that breaks off gives an error, and the same press tries again', async () => {
  const store = await openTranslated();
  explain.mockResolvedValueOnce(reply('{"keyPoints":["a"],"register":"pol'));
  const seen: unknown[] = [];
  const stop = store.subscribe((state) => seen.push(state.explanation));
  await store.getState().explain();
  stop();
  expect(seen).toContainEqual({ keyPoints: ['a'], register: 'pol' });
  expect(store.getState()).toMatchObject({
    explanation: null,
    explainError: 'translate.explainError',
    isExplaining: false,
  });

  const whole = { keyPoints: [], register: '', culture: '' };
  explain.mockResolvedValueOnce(reply(JSON.stringify({ ...whole, more: 1 })));
  await store.getState().explain();
  expect(store.getState()).toMatchObject({ explanation: whole, explainError: null });
});

test('an explanation refused for want of consent is asked for again once the user agrees', async () => {
  const store = await openTranslated();
  explain.mockResolvedValue(new Response('', { status: 451 }));
  askConsent.mockResolvedValueOnce(false);
  await store.getState().explain();
  expect(store.getState()).toMatchObject({ explanation: null, explainError: null, isExplaining: false });

  const whole = { keyPoints: [], register: 'polite', culture: '' };
  explain
    .mockResolvedValueOnce(new Response('', { status: 451 }))
    .mockResolvedValueOnce(reply(JSON.stringify(whole)));
  askConsent.mockResolvedValueOnce(true);
  await store.getState().explain();
  expect(store.getState().explanation).toEqual(whole);
});

test('leaving cancels the explanation without a word', async () => {
  const store = await openTranslated();
  explain.mockImplementationOnce(
    (_request, signal) =>
      new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(new Error('aborted')))),
  );
  const explaining = store.getState().explain();
  store.getState().leave();
  await explaining;
  expect(store.getState()).toMatchObject({ isExplaining: false, explainError: null });
});

test.each([
  ['zh', 'th', 'from', 'th', 'th', 'en'],
  ['zh', 'th', 'to', 'en', 'th', 'en'],
  ['zh', 'th', 'from', 'en', 'en', 'th'],
  ['th', 'zh', 'from', 'th', 'th', 'zh'],
] as const)('%s to %s, then %s is set to %s: %s to %s', (from, to, side, language, newFrom, newTo) => {
  expect(chooseLanguage({ from, to }, side, language, 'en')).toEqual({ from: newFrom, to: newTo });
});

test.each(['null', '[]', '{"keyPoints":[1],"register":"","culture":""}', '{"keyPoints":[]}'])(
  '%s is no explanation',
  (text) => {
    expect(readExplanation(text)).toBeNull();
  },
);
