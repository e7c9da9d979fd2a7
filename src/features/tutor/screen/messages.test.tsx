import { fireEvent, render, screen } from '@testing-library/react-native';

import { CenteredScreen } from '@/ui/layout/contentColumns';

import type { ConversationMessage, ConversationMessagePart, ConversationMetadata } from '../types';
import { MessageList } from './MessageList';

jest.mock('@/services/audio/audioService', () => ({ audioService: {} }));

const listOf = (message: ConversationMessage) => (
  <CenteredScreen>
    <MessageList messages={[message]} isBusy={false} autoplayMessageId={null} contentTopInset={0} />
  </CenteredScreen>
);

function show(role: string, parts: ConversationMessagePart[], metadata?: ConversationMetadata) {
  render(listOf({ id: 'm', role, parts, metadata }));
}

const tool = (name: string, input: object, output?: object, state = 'output-available') =>
  ({ type: `tool-${name}`, state, input, output }) as const;
const shown = () => JSON.stringify(screen.toJSON());

test('what belongs to a word stands on its card, the rest on cards of its own', () => {
  show('assistant', [
    { type: 'step-start' },
    { type: 'text', text: 'ลอง “กาแฟ” ครับ' },
    tool('getActiveVocabulary', {}, { words: [{ thai: 'กาแฟ' }] }),
    tool(
      'lookupVocab',
      { words: ['กาแฟ'] },
      {
        items: [
          { thai: 'กาแฟ', ipa: 'kaa-fae' },
          { thai: 'ชา', error: 'x' },
        ],
      },
    ),
    tool('provideExample', { word: '“กาแฟ”' }, { thai: 'ขอกาแฟ' }),
    tool('provideExample', { word: 'น้ำ' }, { thai: 'ขอน้ำ' }),
    tool('explainUsage', { topic: 'Asking politely for it' }, { explanation: 'Say ขอ first.' }),
    tool('explainUsage', { topic: 'Endings' }, undefined, 'output-error'),
    tool('practicePrompt', { prompt: 'Order a tea' }),
    tool('checkWordKnown', {}, { known: true }),
  ]);
  const cards = screen.getAllByTestId(/-card(-tool-practicePrompt)?$/).map(({ props }) => props.testID);
  expect([...new Set(cards)]).toEqual([
    'conversation-vocabulary-card',
    'conversation-example-card',
    'conversation-learning-hint-card',
    'tool-card-tool-practicePrompt',
  ]);
  for (const text of ['ลอง กาแฟ ครับ', '2 words', 'recent study', 'lookup failed', 'ขอกาแฟ', '1 note']) {
    expect(shown()).toContain(text);
  }
  expect(screen.getByText('Hint generation failed')).toBeOnTheScreen();
  // The word that wasn't found has nothing to play.
  expect(screen.getAllByLabelText(/^Play /).map(({ props }) => props.accessibilityLabel)).toEqual([
    'Play กาแฟ',
    'Play ขอกาแฟ',
    'Play ขอน้ำ',
  ]);
});

test('a card shows how far its tool is', () => {
  show('assistant', [
    tool('lookupVocab', { words: ['ชา', 'น้ำ'] }, undefined, 'input-available'),
    tool('provideExample', { word: 'ชา' }, undefined, 'input-streaming'),
    tool('practicePrompt', {}, undefined, 'nonsense'),
  ]);
  for (const text of ['ชา / น้ำ', 'Generating example for（ชา）', 'Practice prompt generation failed']) {
    expect(shown()).toContain(text);
  }
});

const recording = { type: 'file', mediaType: 'audio/wav', url: 'data:audio/wav;base64,AA==' } as const;
test.each([
  ['with its sound as a file', [recording], { isVoice: true, audioUrl: recording.url }],
  ['with its sound beside it', [], { isVoice: true, audioUrl: '/voice.mp3' }],
])('a voice message %s is one bar without text', (_, files, metadata) => {
  show('user', [{ type: 'text', text: 'Voice input' }, ...files], metadata);
  expect(screen.getAllByTestId('conversation-voice-message')).toHaveLength(1);
  expect(shown()).not.toContain('Voice input');
});

test('an attachment stands above the words to it', () => {
  show(
    'user',
    [
      { type: 'text', text: 'What is this?' },
      { type: 'file', mediaType: 'application/pdf', url: 'r2-key://menu', filename: 'menu.pdf' },
      { type: 'file', mediaType: 'text/plain', url: 'r2-key://', filename: 'lost.txt' },
    ],
    { fileSize: 1_572_864 },
  );
  const text = shown();
  const places = ['menu.pdf', '1.5 MB', 'File unavailable', 'What is this?'].map((part) =>
    text.indexOf(part),
  );
  expect(places).toEqual([...places].sort((a, b) => a - b));
  expect(places).not.toContain(-1);
});

test('a picture that was sent stands still when the stored message takes its place', () => {
  const picture = {
    type: 'file',
    mediaType: 'image/jpeg',
    url: 'r2-key://cat',
    filename: 'cat.jpg',
  } as const;
  const text = { type: 'text', text: 'What is this?' } as const;
  const { rerender } = render(listOf({ id: 'sent', role: 'user', parts: [picture, text] }));
  fireEvent(screen.getByLabelText('cat.jpg'), 'load', { nativeEvent: { source: { width: 3, height: 2 } } });
  expect(screen.getByTestId('conversation-picture')).toHaveStyle({ aspectRatio: 1.5 });
  rerender(listOf({ id: 'stored', role: 'user', parts: [text, picture] }));
  expect(screen.getByTestId('conversation-picture')).toHaveStyle({ aspectRatio: 1.5 });
});
