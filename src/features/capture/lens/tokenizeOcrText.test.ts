import { ApiError } from '@/services/apiErrors';
import { transcribeThaiSentence } from '@/services/thaiTranscription';

import { cutIntoChunks, tokenizeOcrText } from './tokenizeOcrText';

jest.mock('@/services/thaiTranscription', () => ({
  TRANSCRIBE_MAX_TEXT_LENGTH: 2000,
  transcribeThaiSentence: jest.fn(),
}));
const transcribe = jest.mocked(transcribeThaiSentence);
const reply = (words: unknown) => ({ success: true, ipa: '', words }) as never;

const line = (length: number) => 'a'.repeat(length);
const ranges = (text: string) =>
  cutIntoChunks(text).map((chunk) => [chunk.start, chunk.start + chunk.text.length]);

test.each([
  ['', []],
  [
    [1500, 400, 300].map(line).join('\n'),
    [
      [0, 1901],
      [1902, 2202],
    ],
  ],
  [
    line(4500),
    [
      [0, 2000],
      [2000, 4000],
      [4000, 4500],
    ],
  ],
  [
    [100, 4500, 10].map(line).join('\n'),
    [
      [0, 100],
      [101, 2101],
      [2101, 4101],
      [4101, 4612],
    ],
  ],
  // The cut would part a vowel and a tone mark from their letter.
  [
    `${line(1999)}ที่นี่`,
    [
      [0, 1999],
      [1999, 2005],
    ],
  ],
])('chunks of text %#', (text, expected) => {
  expect(ranges(text)).toEqual(expected);
});

test('words of later chunks keep their place in the whole text', async () => {
  transcribe
    .mockResolvedValueOnce(reply([]))
    .mockResolvedValueOnce(reply([{ thai: 'กิน', start: 0, end: 3 }, { start: 3, end: 4 }, null]));
  await expect(tokenizeOcrText([1500, 401, 300].map(line).join('\n'))).resolves.toEqual([
    { text: 'กิน', start: 1903, end: 1906 },
  ]);
});

test('a blank text asks nobody', async () => {
  transcribe.mockClear();
  await expect(tokenizeOcrText(' \n ')).resolves.toEqual([]);
  expect(transcribe).not.toHaveBeenCalled();
});

test.each([
  ['a refusal', () => Promise.reject(new ApiError(503)), 'server'],
  ['no connection', () => Promise.reject(new Error('offline')), 'network'],
  ['a reply without words', async () => reply(undefined), 'server'],
  ['a word without its place', async () => reply([{ thai: 'กิน' }]), 'server'],
])('%s is told apart', async (_, answer, kind) => {
  transcribe.mockImplementationOnce(answer);
  await expect(tokenizeOcrText('กิน')).rejects.toMatchObject({ name: 'TokenizeError', kind });
});
