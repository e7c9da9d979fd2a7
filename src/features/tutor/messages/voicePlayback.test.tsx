import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { audioService } from '@/services/audio/audioService';

import { VoiceMessageBubble } from './VoiceMessageBubble';

jest.mock('@/services/audio/audioService', () => {
  let generation = 0;
  return {
    audioService: {
      getPlayGeneration: () => generation,
      isPlayActive: (asked: number) => asked === generation,
      stop: jest.fn(async () => void generation++),
      playFromBase64: jest.fn(() => new Promise(() => {})),
    },
  };
});

/** Downloads by address, each answered here. */
const mockFetched = new Map<string, () => void>();
jest.mock('../attachments/voiceAudio', () => ({
  resolveVoiceAudioPayload: (url: string) =>
    new Promise((resolve) => mockFetched.set(url, () => resolve({ base64: url, format: 'mp3' }))),
}));

const played = jest.mocked(audioService.playFromBase64);
const press = (index: number) => act(async () => void fireEvent.press(screen.getAllByRole('button')[index]));
const arrive = (url: string) => act(async () => mockFetched.get(url)?.());
const labels = () => screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel);

function Bubbles() {
  return ['/a.mp3', '/b.mp3'].map((url) => <VoiceMessageBubble key={url} url={url} isUser />);
}

beforeEach(() => {
  played.mockClear();
  render(<Bubbles />);
});

test('the second of two pressed messages plays, whichever arrives last', async () => {
  await press(0);
  await press(1);
  expect(labels()).toEqual(['Play voice message', 'Stop voice message']);
  await arrive('/b.mp3');
  await arrive('/a.mp3');
  expect(played.mock.calls).toEqual([['/b.mp3', 'mp3']]);
});

test.each([
  ['stopped', () => press(0)],
  ['left', async () => screen.unmount()],
  ['overtaken by another sound', () => audioService.stop()],
])('a message that was %s while it loaded stays silent', async (_, leave) => {
  await press(0);
  await leave();
  await arrive('/a.mp3');
  expect(played).not.toHaveBeenCalled();
});
