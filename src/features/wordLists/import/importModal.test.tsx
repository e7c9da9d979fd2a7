import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { apiClient } from '@/services/apiClient';
import { ApiError, createNetworkFailure } from '@/services/apiErrors';

import type { ImportPreviewWord } from './types';
import { WordListImportModal } from './WordListImportModal';

const WORDS: ImportPreviewWord[] = [
  {
    lineNumber: 1,
    thai: 'กิน',
    ipa: 'gin',
    source: 'database',
    senseCount: 2,
    defaultSenseIndex: 0,
    senses: [
      { zh: '吃', en: 'to eat' },
      { zh: '喝', en: 'to drink' },
    ],
    lineTranslation: 'munch',
    primaryTranslation: 'to eat',
  },
  {
    lineNumber: 3,
    thai: 'กระแดะ',
    ipa: '',
    source: 'ai_pending',
    senseCount: 0,
    defaultSenseIndex: 0,
    senses: [],
  },
];

function previewReply(page = 1, newWords = 2, notes: object = {}) {
  const summary = {
    newWords,
    alreadyInList: 0,
    duplicateLines: 1,
    fromDatabase: 1,
    pendingAi: 1,
    sentences: 0,
  };
  const pagination = { page, totalPages: 3, total: 120 };
  return {
    success: true,
    data: { words: WORDS, pagination, summary, skipLineNumbers: [2], parseErrors: [], ...notes },
  };
}

let post: jest.SpyInstance;
const onClose = jest.fn();
const onImported = jest.fn();

beforeEach(() => {
  jest.clearAllMocks();
  post = jest.spyOn(apiClient, 'post');
  render(<WordListImportModal visible wordListId="a b" onClose={onClose} onImported={onImported} />);
});

const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));
const type = (text: string) => fireEvent.changeText(screen.getByTestId('import-text'), text);
async function press(testID: string) {
  fireEvent.press(screen.getByTestId(testID));
  await settled();
}

async function preview(reply: object = previewReply()) {
  post.mockResolvedValueOnce(reply);
  type('กิน munch\nกิน\nกระแดะ');
  await press('import-preview');
}

test('sends edits with the words, leaves out what the preview named, and shows the result', async () => {
  await preview();
  expect(post.mock.calls[0][0]).toBe('/api/word-lists/a%20b/import');
  expect(screen.getByTestId('import-left-out')).toHaveTextContent('1 duplicate line');

  expect(screen.getByTestId('user-defined-badge')).toBeOnTheScreen();
  fireEvent.changeText(screen.getByTestId('import-translation-0'), '');
  expect(screen.queryByTestId('user-defined-badge')).toBeNull();
  fireEvent.changeText(screen.getByTestId('import-translation-1'), 'affected');

  post.mockResolvedValueOnce({ success: true, data: { imported: 2, skipped: 0 } });
  await press('import-start');
  expect(post.mock.calls[1][1]).toEqual({
    text: 'กิน munch\nกระแดะ',
    translationOverrides: { กระแดะ: { en: 'affected' } },
    suppressLineTranslations: ['กิน'],
    preview: false,
    locale: 'en',
  });
  expect(onImported).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('import-headline')).toHaveTextContent(/^Import successful! Imported: 2/);
  await press('import-done');
  expect(onClose).toHaveBeenCalled();
});

test('a failed import keeps everything for another try', async () => {
  await preview();
  fireEvent.changeText(screen.getByTestId('import-translation-1'), 'affected');
  post.mockRejectedValueOnce(createNetworkFailure('offline', null));
  await press('import-start');
  expect(screen.getByTestId('import-notice-fatal')).toHaveTextContent(/Network error/);
  expect(onImported).toHaveBeenCalled(); // a request was sent, so words may have arrived
  expect(screen.getByTestId('import-translation-1')).toHaveProp('value', 'affected');

  post.mockResolvedValueOnce({ success: true, data: { imported: 2, skipped: 0 } });
  await press('import-start');
  expect(screen.getByTestId('import-result')).toBeOnTheScreen();
});

test('can only be stopped, not closed, while it runs', async () => {
  await preview();
  let answer = (_reply: object) => {};
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await press('import-start');
  await press('import-close');
  expect(onClose).not.toHaveBeenCalled();
  expect(screen.getByTestId('import-text')).toHaveProp('editable', false);
  await press('import-stop');
  answer({ success: true, data: { imported: 2, skipped: 0 } });
  await settled();
  expect(screen.getByTestId('import-headline')).toHaveTextContent(/^Import successful!/);
});

test('a preview that the text has overtaken is dropped', async () => {
  await preview();
  let answer = (_reply: object) => {};
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await press('import-page-next');
  type('ไป');
  answer(previewReply(2));
  await settled();
  expect(screen.queryByTestId('import-preview-list')).toBeNull();
  expect(screen.getByTestId('import-preview')).toBeEnabled();
});

test('a refused page leaves the one before, with what the server says of the lines', async () => {
  await preview();
  const parseErrors = [1, 2, 3, 4, 5, 6].map((lineNumber) => ({ lineNumber, error: 'not Thai' }));
  post.mockRejectedValueOnce(new ApiError(400, { details: { parseErrors } }));
  await press('import-page-next');
  expect(screen.getByTestId('import-row-0')).toBeOnTheScreen();
  const notice = screen.getByTestId('import-notice-fatal');
  expect(notice).toHaveTextContent(/Line 5: not ThaiShow 1 more$/);
  await press('import-notice-toggle');
  expect(notice).toHaveTextContent(/Line 6: not ThaiCollapse$/);
});

test.each([
  [5000, true],
  [5001, false],
])('%i new words can be imported: %s', async (newWords, canImport) => {
  await preview(previewReply(1, newWords));
  expect(screen.getByTestId('import-start'))[canImport ? 'toBeEnabled' : 'toBeDisabled']();
  expect(screen.queryByTestId('import-notice-fatal') === null).toBe(canImport);
});
