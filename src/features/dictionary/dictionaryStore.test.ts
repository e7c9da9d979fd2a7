import type { DictionaryLookupResponse } from '@/features/words/types';
import { ApiError, setOnConsentRequired } from '@/services/apiClient';
import { requestConsent, useAiConsentStore } from '@/stores/aiConsentStore';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { getToast } from '@/stores/toastStore';
import { fetchUserPreferences, type UserPreferencesReply } from '@/stores/userPreferences';

import * as api from './api';
import { useDictionaryStore } from './dictionaryStore';
import { triggerDictionaryLookup } from './quickLookup';

jest.mock('./api');
jest.mock('@/stores/userPreferences');
jest.mock('@/services/telemetry', () => ({ studyLogger: { info: jest.fn(), warn: jest.fn() } }));

const lookUp = jest.mocked(api.lookupDictionaryWord);
const lookUpReverse = jest.mocked(api.lookupReverse);
const stream = jest.mocked(api.streamAnalysis);
const analysis = jest.mocked(api.fetchAnalysis);
const save = jest.mocked(api.saveDictionaryWord);
const loadPreferences = jest.mocked(fetchUserPreferences);

const state = useDictionaryStore.getState;
/** The user has said no to the question for consent. */
const DECLINED = new ApiError(451, { code: 'AI_CONSENT_REQUIRED' });

function entry(thai: string, more: Partial<DictionaryLookupResponse> = {}): DictionaryLookupResponse {
  return { outcome: 'entry', data: { thai }, globalWordId: `id of ${thai}`, savable: true, ...more };
}

/** A promise that the test settles itself. */
function later<T>() {
  let resolve!: (value: T) => void;
  const promise = new Promise<T>((settle) => (resolve = settle));
  return { promise, resolve };
}

function streamOf(...pieces: string[]) {
  const bytes = pieces.map((piece) => new TextEncoder().encode(piece));
  return { ok: true, status: 200, body: readable(bytes) } as unknown as Response;
}

function readable(chunks: Uint8Array[]) {
  const left = [...chunks];
  return { getReader: () => ({ read: async () => ({ done: left.length === 0, value: left.shift() }) }) };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  state().reset();
  useAiConsentStore.setState({ hasConsent: true, consentedAt: 'then', consentRequired: false });
});
afterEach(() => jest.useRealTimers());

test('Thai text is looked up, any other text looks for Thai words, blanks do nothing', async () => {
  lookUp.mockResolvedValue(entry('กิน'));
  lookUpReverse.mockResolvedValue({ data: { chinese: 'eat', entries: [] } });
  await state().smartSearch('   ');
  expect(lookUp).not.toHaveBeenCalled();

  await state().smartSearch(' กิน ');
  expect(lookUp).toHaveBeenCalledWith({ word: 'กิน' });
  expect(state()).toMatchObject({
    searchQuery: 'กิน',
    searchMode: 'thai',
    lookupOutcome: 'entry',
    savable: true,
  });
  expect(state().lookupResult).toMatchObject({ thai: 'กิน', globalWordId: 'id of กิน', syllables: [] });

  await state().smartSearch('eat');
  expect(lookUpReverse).toHaveBeenCalledWith(expect.objectContaining({ word: 'eat', aiFallback: false }));
  expect(state()).toMatchObject({
    lookupResult: null,
    reverseLookupResult: { chinese: 'eat' },
    isLoading: false,
  });
});

test('suggestions survive an AI search that fails or is declined, and the next one works', async () => {
  lookUp.mockResolvedValueOnce({ outcome: 'suggestions', suggestions: [{ thai: 'กิน' }] });
  await state().smartSearch('กินน');
  const offered = { nearSuggestions: [{ thai: 'กิน' }], missedWord: 'กินน', lookupOutcome: 'suggestions' };
  expect(state()).toMatchObject(offered);

  lookUp.mockRejectedValueOnce(new Error('offline'));
  await state().aiSearch('กินน');
  expect(state()).toMatchObject({ ...offered, error: 'AI search failed', isLoading: false });
  lookUp.mockRejectedValueOnce(DECLINED);
  await state().aiSearch('กินน');
  expect(state()).toMatchObject({ ...offered, error: null, isLoading: false });

  lookUp.mockResolvedValueOnce(entry('กินน', { isAiResult: true, globalWordId: undefined }));
  await state().aiSearch('กินน');
  expect(lookUp).toHaveBeenLastCalledWith({ word: 'กินน', aiFallback: true });
  expect(state()).toMatchObject({ isAiResult: true, error: null, nearSuggestions: [], missedWord: '' });
});

test('the words found stay when AI adds none', async () => {
  const found = { chinese: 'eat', entries: [{ thai: 'กิน', origin: 'dictionary' }] };
  lookUpReverse.mockResolvedValueOnce({ data: found }).mockRejectedValueOnce(DECLINED);
  await state().smartSearch('eat');
  await state().reverseLookup('eat', true);
  expect(state()).toMatchObject({ reverseLookupResult: found, error: null, isLoading: false });
});

test.each([
  [new ApiError(500, { title: 'Broken', detail: 'Try later' }), 'Try later', 'Try later'],
  [new ApiError(429, { title: 'Wait a minute' }), 'Wait a minute', 'Wait a minute'],
  [new ApiError(429), 'Too many requests', 'Too many requests'],
  [DECLINED, null, null],
  [new Error('offline'), 'Lookup failed', 'Reverse lookup failed'],
])('a search that fails with %s says %j and keeps what was typed', async (failure, thaiText, otherText) => {
  lookUp.mockRejectedValueOnce(failure);
  await state().smartSearch('กิน');
  expect(state()).toMatchObject({ error: thaiText, isLoading: false, searchQuery: 'กิน' });
  lookUpReverse.mockRejectedValueOnce(failure);
  await state().smartSearch('eat');
  expect(state()).toMatchObject({ error: otherText, isLoading: false, searchQuery: 'eat' });
});

test('an entry whose successor doesn’t come stays, and stays saved', async () => {
  lookUp.mockResolvedValueOnce(entry('กิน', { inMyWordLists: true })).mockRejectedValueOnce(new ApiError(429));
  await state().lookup('กิน');
  await state().lookup('ทาน');
  expect(state()).toMatchObject({ lookupResult: { thai: 'กิน' }, isSaved: true, isLoading: false });
});

test('only the newest search is shown, whatever comes when, and none after a reset', async () => {
  const first = later<DictionaryLookupResponse>();
  lookUp.mockReturnValueOnce(first.promise).mockResolvedValueOnce(entry('น้ำ'));
  const overtaken = state().lookup('กิน');
  await state().lookup('น้ำ');
  first.resolve(entry('กิน'));
  await overtaken;
  expect(state().lookupResult?.thai).toBe('น้ำ');

  const late = later<DictionaryLookupResponse>();
  lookUp.mockReturnValueOnce(late.promise);
  const dropped = state().lookup('กิน');
  state().reset();
  late.resolve(entry('กิน'));
  await dropped;
  expect(state()).toMatchObject({ lookupResult: null, lookupOutcome: null, isLoading: false });
});

test('the user’s preferences act after a plain look-up only, and spare a saved word', async () => {
  const preferences = { autoAddToWordbook: true, autoAnalyze: true };
  useDictionaryStore.setState({ preferences });
  save.mockResolvedValue({ globalWordId: 'w' });
  stream.mockResolvedValue(streamOf('{}'));

  lookUp.mockResolvedValueOnce(entry('กิน', { isAiResult: true }));
  await state().aiSearch('กิน');
  lookUp.mockResolvedValueOnce(entry('กิน', { inMyWordLists: true }));
  await state().lookup('กิน');
  await jest.advanceTimersByTimeAsync(150);
  expect(save).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(100);
  expect(stream).toHaveBeenCalledTimes(1);

  lookUp.mockResolvedValueOnce(entry('น้ำ'));
  await state().lookup('น้ำ');
  await jest.advanceTimersByTimeAsync(99);
  expect(save).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(save).toHaveBeenCalledWith({ globalWordId: 'id of น้ำ' });
  expect(state().isSaved).toBe(true);
});

test('a word looked up from another screen is saved and analysed as the user wishes', async () => {
  const wishes = later<UserPreferencesReply>();
  loadPreferences.mockReturnValue(wishes.promise);
  lookUp.mockResolvedValue(entry('กิน'));
  save.mockResolvedValue({ globalWordId: 'w' });
  stream.mockResolvedValue(streamOf('{"culture":"Rice"}'));

  triggerDictionaryLookup('กิน');
  await jest.advanceTimersByTimeAsync(1000);
  expect(save).not.toHaveBeenCalled();
  wishes.resolve({ data: { autoAddToWordbook: true, autoAnalyze: true, dictionaryPersonalNote: 'note' } });
  await jest.advanceTimersByTimeAsync(1000);
  expect(save).toHaveBeenCalledTimes(1);
  expect(state().analysisResult).toEqual({ culture: 'Rice' });

  // The next opening begins with what is known already.
  loadPreferences.mockReturnValue(new Promise(() => {}));
  useDictionaryUiStore.getState().openQuickSheet();
  expect(state()).toMatchObject({
    lookupResult: null,
    preferences: { autoAddToWordbook: true },
    userPersonalNote: 'note',
  });
});

describe('an analysis', () => {
  beforeEach(async () => {
    lookUp.mockResolvedValue(entry('กิน'));
    await state().lookup('กิน');
  });

  test('grows while it streams and ends whole', async () => {
    const seen: unknown[] = [];
    const stop = useDictionaryStore.subscribe(({ analysisResult }) => seen.push(analysisResult?.culture));
    stream.mockResolvedValue(streamOf('{"culture":"Ri', 'ce"}'));
    await state().analyze();
    stop();
    expect(seen).toContain('Ri');
    expect(state()).toMatchObject({
      analysisResult: { culture: 'Rice' },
      isAnalyzing: false,
      isStreaming: false,
    });
  });

  test('without a proper end keeps what came', async () => {
    stream.mockResolvedValue(streamOf('{"culture":"Rice'));
    await state().analyze();
    expect(state()).toMatchObject({ analysisResult: { culture: 'Rice' }, isAnalyzing: false });
    expect(analysis).not.toHaveBeenCalled();
  });

  test('comes as a whole when the stream fails', async () => {
    stream.mockResolvedValue({ ok: false, status: 500 } as Response);
    analysis.mockResolvedValue({ data: { culture: 'Rice' } });
    await state().analyze();
    expect(state()).toMatchObject({ analysisResult: { culture: 'Rice' }, isAnalyzing: false });
  });

  test.each([
    [403, { code: 'DAILY_LIMIT_EXCEEDED', error: 'Come back tomorrow' }, 'Come back tomorrow'],
    [429, {}, 'Analysis failed'],
  ])('refused with %i isn’t asked for again, and says so', async (status, problem, text) => {
    stream.mockResolvedValue(Response.json(problem, { status }));
    await state().analyze();
    expect(state()).toMatchObject({ analysisResult: null, isAnalyzing: false, error: null });
    expect(analysis).not.toHaveBeenCalled();
    expect(getToast()).toMatchObject({ message: text, action: 'error' });
  });

  test('refused for want of consent lets the dialog ask, so that the next press works', async () => {
    setOnConsentRequired(requestConsent);
    stream.mockResolvedValue(new Response('', { status: 451 }));
    await state().analyze();
    expect(state().isAnalyzing).toBe(false);
    // With the old consent still held, the dialog would take the question for answered.
    expect(useAiConsentStore.getState()).toMatchObject({
      consentRequired: true,
      hasConsent: false,
      consentedAt: null,
    });
  });

  test('never reaches the entry of a later search', async () => {
    const reply = later<Response>();
    stream.mockReturnValue(reply.promise);
    const overtaken = state().analyze();
    await state().lookup('กิน');
    reply.resolve(streamOf('{"culture":"Rice"}'));
    await overtaken;
    expect(state()).toMatchObject({ analysisResult: null, isAnalyzing: false });
  });
});

test('saving gives an AI entry its identifier, unless another word is shown by then', async () => {
  lookUp.mockResolvedValueOnce(entry('กินน', { globalWordId: undefined }));
  await state().lookup('กินน');
  save.mockResolvedValueOnce({ globalWordId: 'new' });
  await state().saveWord();
  expect(save).toHaveBeenCalledWith({ thai: 'กินน', aiResult: true });
  expect(state()).toMatchObject({ isSaved: true, lookupResult: { globalWordId: 'new' } });

  lookUp.mockResolvedValueOnce(entry('กิน')).mockResolvedValueOnce(entry('น้ำ'));
  await state().lookup('กิน');
  const reply = later<{ globalWordId: string }>();
  save.mockReturnValueOnce(reply.promise);
  const saving = state().saveWord();
  await state().lookup('น้ำ');
  reply.resolve({ globalWordId: 'w' });
  await saving;
  expect(state()).toMatchObject({ isSaved: false, isSaving: false });
});

test('a refused save shows the server’s reason, any other failure is the caller’s to show', async () => {
  lookUp.mockResolvedValueOnce(entry('กิน'));
  await state().lookup('กิน');
  save.mockRejectedValueOnce(new ApiError(403, { code: 'FULL', detail: 'The word book is full' }));
  await state().saveWord();
  expect(getToast()).toMatchObject({ message: 'The word book is full', action: 'error' });
  save.mockRejectedValueOnce(new ApiError(500, { title: 'Broken' }));
  await expect(state().saveWord()).rejects.toThrow('Broken');
  expect(state()).toMatchObject({ isSaving: false, isSaved: false });
});
