import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { lookupDictionaryWord, saveDictionaryWord } from '@/features/dictionary/api';
import { CapMLModule } from '@/platform/capMl/capMl';
import { ApiError } from '@/services/apiErrors';

import { fetchBriefs, translateSentence } from '../api';
import type { LensOcrPayload } from '../types';
import { createLensMemory, type LensMemory } from './lensMemory';
import { LensReader } from './LensReader';

jest.mock('../api');
jest.mock('@/features/dictionary/api');
jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ isPlaying: false, playingText: null, play: jest.fn(), stop: jest.fn() }),
}));
jest.mock('@/platform/capMl/capMl', () => ({ CapMLModule: { recognizeText: jest.fn() } }));
const translate = jest.mocked(translateSentence);
const lookUp = jest.mocked(lookupDictionaryWord);
const save = jest.mocked(saveDictionaryWord);

const token = { charStart: 0, charEnd: 3, blockIndex: 0, confidence: 0.9, tappable: true } as const;
const payload: LensOcrPayload = {
  alignQuality: 'exact',
  tokens: [],
  lines: [
    {
      blockIndex: 0,
      text: 'กินข้าว',
      box: { x: 0.1, y: 0.1, w: 0.5, h: 0.1 },
      confidence: 0.9,
      tokens: ['กิน', 'ข้าว'].map((text) => ({ ...token, text, alignQuality: 'exact' })),
    },
  ],
};

async function openLine(memory?: LensMemory) {
  render(
    <LensReader
      uri="https://example.test/scan.jpg"
      imageWidth={1000}
      imageHeight={2000}
      matchCameraPreview={false}
      savedPayload={payload}
      briefsErrorTestID="briefs-error"
      memory={memory}
    />,
  );
  fireEvent(screen.getByTestId('lens-body'), 'layout', {
    nativeEvent: { layout: { x: 0, y: 0, width: 400, height: 800 } },
  });
  fireEvent.press(await screen.findByLabelText('กินข้าว'));
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(fetchBriefs).mockResolvedValue({
    entries: {
      กิน: { ipa: 'kin', translation: 'to eat', inDictionary: true },
      ข้าว: { ipa: 'khâao', translation: 'rice', inDictionary: true },
    },
  });
});

test('a line opens its translation, a word in it its card, and the card saves it', async () => {
  translate.mockResolvedValue({
    translation: { zh: '吃饭', en: 'Have a meal' },
    tokens: ['กิน', ' ', 'ข้าว'],
    glosses: [
      { zh: '', en: '' },
      { zh: '', en: '' },
      { zh: '饭', en: 'a meal' },
    ],
  });
  lookUp.mockResolvedValue({
    outcome: 'entry',
    globalWordId: 'w-rice',
    data: { thai: 'ข้าว', ipa: 'khâao', senses: [{ translations: { en: 'rice' } }] },
  });
  save.mockResolvedValue({ globalWordId: 'w-rice', alreadyExists: false });

  await openLine();
  await screen.findByText('Have a meal');
  // The sentence's own meaning wins over the dictionary's.
  expect(screen.getByTestId('lens-sentence-word-0-translation')).toHaveTextContent('to eat');
  expect(screen.getByTestId('lens-sentence-word-1-translation')).toHaveTextContent('a meal');

  fireEvent.press(screen.getByTestId('lens-sentence-word-1'));
  await screen.findByText('rice');
  expect(screen.getByTestId('lens-word-card-ai-gloss')).toHaveTextContent('a meal');
  fireEvent.press(screen.getByTestId('lens-word-card-collect'));
  await waitFor(() =>
    expect(screen.getByTestId('lens-word-card-status')).toHaveTextContent('Added to Word Book'),
  );
  expect(save).toHaveBeenCalledWith({ globalWordId: 'w-rice' });
  // What was read in a saved photo is saved with it.
  expect(CapMLModule.recognizeText).not.toHaveBeenCalled();
});

test('a failed translation says why, keeps the words, and is asked for again with the next tap', async () => {
  translate.mockRejectedValueOnce(new ApiError(429));
  await openLine();
  await screen.findByText('Too many requests. Please try again in a moment.');
  expect(screen.getByTestId('lens-sentence-word-1')).toBeVisible();

  translate.mockResolvedValueOnce({
    translation: { zh: '吃饭', en: 'Eat' },
    tokens: ['กินข้าว'],
    glosses: null,
  });
  fireEvent.press(screen.getByTestId('lens-sentence-close'));
  fireEvent.press(screen.getByTestId('lens-line-0'));
  await screen.findByText('Eat');
});

test('word meanings that failed are asked for again when the translation comes', async () => {
  jest.mocked(fetchBriefs).mockRejectedValueOnce(new Error('offline'));
  let answer = (_reply: unknown) => {};
  translate.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await openLine();
  await screen.findByTestId('briefs-error');
  answer({ translation: { zh: '吃饭', en: 'Eat' }, tokens: ['กิน', 'ข้าว'], glosses: null });
  await screen.findByText('to eat');
  expect(screen.queryByTestId('briefs-error')).toBeNull();
});

test('the same line on the next photo is known already', async () => {
  translate.mockResolvedValue({ translation: { zh: '吃饭', en: 'Eat' }, tokens: ['กินข้าว'], glosses: null });
  const memory = createLensMemory();
  for (const _photo of [1, 2]) {
    await openLine(memory);
    await screen.findByText('Eat');
    screen.unmount();
  }
  expect(translate).toHaveBeenCalledTimes(1);
});
