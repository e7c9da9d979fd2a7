import { renderHook, waitFor } from '@testing-library/react-native';

import { fetchBriefs } from '../api';
import { fetchWordBriefs, useLensWordBriefs } from './wordBriefs';

jest.mock('../api');
const fetchBatch = jest.mocked(fetchBriefs);

const brief = { ipa: 'kin', translation: 'eat', inDictionary: true };
const answerAll = async (words: string[]) => ({
  entries: Object.fromEntries(words.map((word) => [word, brief])),
});

beforeEach(() => fetchBatch.mockReset().mockImplementation(answerAll));

test('many words go out in requests of 50, each word once', async () => {
  const words = Array.from({ length: 120 }, (_, index) => `w${index}`);
  const briefs = await fetchWordBriefs([...words, 'w0', '', 'x'.repeat(101)]);
  expect(fetchBatch.mock.calls.map(([asked]) => asked.length)).toEqual([50, 50, 20]);
  expect([...briefs.keys()]).toEqual(words);
});

test.each([
  ['lacks a word', { a: brief }],
  ['has a field of another kind', { a: brief, b: { ...brief, inDictionary: 1 } }],
  ['has nothing', undefined],
])('a reply that %s counts for nothing', async (_, entries) => {
  fetchBatch.mockResolvedValueOnce({ entries });
  await expect(fetchWordBriefs(['a', 'b'])).rejects.toThrow('Dictionary batch response');
});

test('words are kept from line to line, and a failed one is asked for again', async () => {
  const { result, rerender } = renderHook(({ words }: { words: string[] }) => useLensWordBriefs(words), {
    initialProps: { words: ['กิน'] },
  });
  await waitFor(() => expect(result.current.entries.get('กิน')).toEqual(brief));

  fetchBatch.mockRejectedValueOnce(new Error('offline'));
  rerender({ words: ['กิน', 'ข้าว'] });
  await waitFor(() => expect(result.current.error).toBeInstanceOf(Error));
  expect(fetchBatch).toHaveBeenLastCalledWith(['ข้าว']);

  rerender({ words: ['ข้าว'] });
  await waitFor(() => expect(result.current.entries.size).toBe(2));
  expect(result.current.error).toBeNull();
});

test('the reply for a line that was left changes nothing', async () => {
  let answer = (_reply: Awaited<ReturnType<typeof answerAll>>) => {};
  fetchBatch.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  const { result, rerender } = renderHook(({ words }: { words: string[] }) => useLensWordBriefs(words), {
    initialProps: { words: ['กิน'] },
  });
  rerender({ words: ['กิน', 'ข้าว'] });
  answer(await answerAll(['กิน']));
  await waitFor(() => expect(result.current.entries.size).toBe(2));
  expect(fetchBatch).toHaveBeenLastCalledWith(['กิน', 'ข้าว']);
});
