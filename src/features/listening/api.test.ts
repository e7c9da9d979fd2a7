import { apiClient, ApiError } from '@/services/apiClient';

import { fetchListenCounts, fetchListenQueue } from './api';
import { errorCodeOf, isListenBadRequest, isListenCursorNotFound, isListenInvalidWord } from './listenErrors';

test('the server is told only what applies', async () => {
  const get = jest.spyOn(apiClient, 'get').mockResolvedValue({ counts: {} });
  const plain = { currentWordListId: null, source: 'new', shuffle: false, fromStart: false } as const;
  await fetchListenCounts(null);
  await fetchListenQueue(plain);
  await fetchListenQueue({ ...plain, currentWordListId: 'a b', shuffle: true, afterWordId: 'w-1' });
  expect(get.mock.calls.map(([path]) => path.split('?')[1])).toEqual([
    'countsOnly=1',
    'source=new',
    'currentWordListId=a+b&source=new&shuffle=1&afterWordId=w-1',
  ]);
});

test.each([
  [new ApiError(404, { code: 'LISTEN_CURSOR_NOT_FOUND' }), [true, false, false], 'LISTEN_CURSOR_NOT_FOUND'],
  [new ApiError(400, { code: 'LISTEN_INVALID_WORD' }), [false, true, true], 'LISTEN_INVALID_WORD'],
  [new ApiError(422, { code: 'LISTEN_INVALID_WORD' }), [false, false, false], 'LISTEN_INVALID_WORD'],
  [new ApiError(500), [false, false, false], 'HTTP_500'],
  [new TypeError('Failed to fetch'), [false, false, false], 'TypeError'],
  ['text', [false, false, false], 'string'],
])('%s is told apart', (error, kinds, code) => {
  const tests = [isListenCursorNotFound, isListenInvalidWord, isListenBadRequest];
  expect(tests.map((isKind) => isKind(error))).toEqual(kinds);
  expect(errorCodeOf(error)).toBe(code);
});
