import { createTalkTime } from './createTalkTime';
import type { TalkTimeRequest } from './exchange';

const mockSent: object[] = [];
jest.mock('@/services/aiChatTransport', () => ({
  createAiChatTransport: (_path: string, takeFields: () => object) => takeFields,
}));
jest.mock('@ai-sdk/react', () => ({
  Chat: class {
    status = 'ready';
    takeFields: () => object;
    constructor({ transport }: { transport: () => object }) {
      this.takeFields = transport;
    }
    stop() {}
    sendMessage({ text }: { text: string }) {
      mockSent.push({ text, ...this.takeFields() });
    }
  },
}));

const place = { unitId: 'LEVEL_1_UNIT_3', subLessonOrder: 3, flowStep: 2, locale: 'en' } as const;
const playTts = jest.fn<Promise<void>, [string, object?]>();
const stopTts = jest.fn(async () => {});
const begin = () =>
  createTalkTime({ place, stepCount: 4, runtime: { playTts, stopTts }, prewarmRecording: () => {} });
const recordingOf = (length: number) => ({ audioData: 'A'.repeat(length), format: 'wav' }) as const;

beforeEach(() => {
  mockSent.length = 0;
  jest.clearAllMocks();
});

test('Each request names its place; a retry repeats the last one, recording and all', () => {
  const talk = begin();
  talk.open();
  talk.store.setState({ sessionToken: 't1' });
  talk.sendRecording(recordingOf(266));
  talk.store.setState({ sessionToken: 't2' });
  talk.retry();
  const turn: TalkTimeRequest = {
    ...place,
    sessionToken: 't1',
    audioData: 'A'.repeat(266),
    audioFormat: 'wav',
  };
  expect(mockSent).toEqual([place, turn, turn].map((fields) => ({ text: '🎤', ...fields })));
});

test('A recording that holds nothing has to be made again', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const talk = begin();
  talk.sendRecording(recordingOf(265));
  expect(mockSent).toEqual([]);
  expect(talk.store.getState()).toMatchObject({ transcript: [], retryPrompt: {} });
});

test('The same button stops a line, the other one plays it at its own speed; once closed nothing sounds', async () => {
  playTts.mockReturnValue(new Promise(() => {}));
  const talk = begin();
  talk.store.setState({ transcript: [{ role: 'assistant', thai: 'มา', translation: 'come' }] });
  void talk.playLine(0);
  await talk.playLine(0);
  expect(talk.store.getState().playing).toBeNull();

  void talk.playLine(0);
  const slow = talk.playLine(0, 'slow');
  talk.close();
  await slow;
  expect(playTts.mock.calls).toEqual([['มา'], ['มา']]);
});
