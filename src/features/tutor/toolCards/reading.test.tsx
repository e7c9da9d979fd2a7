import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { audioService } from '@/services/audio/audioService';

import { useConversationSettingsStore } from '../stores/conversationSettingsStore';
import { MessageEnrichment } from './MessageEnrichment';
import { type ReadingAloud, ReadingAloudContext } from './readingAloud';

/** Each sound plays until it is finished here, or cut by the next one or a stop. */
const mockSound = {
  generation: 0,
  text: null as string | null,
  end: () => {},
  begin(text: string | null) {
    mockSound.generation++;
    mockSound.end();
    mockSound.text = text;
    return new Promise<void>((resolve) => (mockSound.end = resolve));
  },
};
jest.mock('@/services/audio/audioService', () => ({
  audioService: {
    getPlayGeneration: () => mockSound.generation,
    isPlayActive: (generation: number) => generation === mockSound.generation,
    play: (text: string) => mockSound.begin(text),
    stop: async () => void mockSound.begin(null),
  },
}));

const translations = ['หนึ่ง', ' สอง ', 'สาม'].map((thai) => ({ thai, target: `meaning of ${thai}` }));
const audioUrls = { หนึ่ง: '/1.mp3', ' สอง ': '/2.mp3' };

const card = (readingAloud: ReadingAloud, autoPlayKey: string | undefined = 'reply-1') => (
  <ReadingAloudContext value={readingAloud}>
    <MessageEnrichment
      translations={translations.map((line) => ({ ...line }))}
      audioUrls={audioUrls}
      autoPlayKey={autoPlayKey}
    />
  </ReadingAloudContext>
);
const settle = () => act(async () => {});
const finish = async () => {
  mockSound.text = null;
  mockSound.end();
  await settle();
};

beforeEach(() => {
  void mockSound.begin(null);
  useConversationSettingsStore.setState({ autoPlay: true });
});

test('a reply is read once, and a press on stop goes on with the next sentence', async () => {
  const { rerender } = render(card('now'));
  await settle();
  expect(mockSound.text).toBe('หนึ่ง');
  await finish();
  expect(mockSound.text).toBe('สอง');
  fireEvent.press(screen.getByLabelText('Play สอง'));
  await settle();
  expect(mockSound.text).toBe('สาม');
  await finish();
  rerender(card('now'));
  await settle();
  expect(mockSound.text).toBeNull();
  fireEvent.press(screen.getByTestId('conversation-play-all'));
  await settle();
  expect(mockSound.text).toBe('หนึ่ง');
});

test('another sound isn’t cut by the next sentence', async () => {
  render(card('now'));
  await settle();
  const word = audioService.play('คำ');
  await settle();
  expect(mockSound.text).toBe('คำ');
  await finish();
  await word;
  expect(mockSound.text).toBeNull();
});

test('nor is one that began after a stop, when the stopped sentence was still loading', async () => {
  render(card('now'));
  await settle();
  const endLoading = mockSound.end;
  mockSound.end = () => {};
  fireEvent.press(screen.getByLabelText('Play หนึ่ง'));
  await settle();
  void audioService.play('คำ');
  endLoading();
  await settle();
  expect(mockSound.text).toBe('คำ');
});

test.each<[string, ReadingAloud, string | null]>([
  ['a reply that came while the chat was covered is read afterwards', 'later', 'หนึ่ง'],
  ['a reply that came while the learner spoke is old by then', 'never', null],
])('%s', async (_, before, expected) => {
  const { rerender } = render(card(before));
  await settle();
  expect(mockSound.text).toBeNull();
  rerender(card('now'));
  await settle();
  expect(mockSound.text).toBe(expected);
});

test.each<ReadingAloud>(['later', 'never'])('reading ends with its sound: %s', async (next) => {
  const { rerender } = render(card('now'));
  await settle();
  rerender(card(next));
  await settle();
  expect(mockSound.text).toBeNull();
  rerender(card('now'));
  await settle();
  expect(mockSound.text).toBeNull();
});

test('the sound ends with its card', async () => {
  const { unmount } = render(card('now'));
  await settle();
  unmount();
  await settle();
  expect(mockSound.text).toBeNull();
});
