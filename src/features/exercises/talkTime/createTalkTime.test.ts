import { createTalkTime, TALK_TIME_REPLY_LIMIT_MS } from './createTalkTime';

const mockSendMessages = jest.fn();
jest.mock('@/services/aiChatTransport', () => ({
  createAiChatTransport: () => ({ sendMessages: mockSendMessages }),
}));

test('a server that says nothing is given up, and can be asked again', async () => {
  jest.useFakeTimers();
  mockSendMessages.mockImplementation(
    ({ abortSignal }: { abortSignal: AbortSignal }) =>
      new Promise((_, reject) => {
        abortSignal.addEventListener('abort', () =>
          reject(Object.assign(new Error('Aborted'), { name: 'AbortError' })),
        );
      }),
  );
  const talk = createTalkTime({
    place: { unitId: 'LEVEL_1_UNIT_4', subLessonOrder: 3, flowStep: 1, locale: 'en' },
    stepCount: 1,
    runtime: {},
    prewarmRecording: () => {},
  });
  talk.open();
  await jest.advanceTimersByTimeAsync(TALK_TIME_REPLY_LIMIT_MS - 1);
  expect(talk.isInFlight()).toBe(true);
  await jest.advanceTimersByTimeAsync(1);
  expect(talk.isInFlight()).toBe(false);
  expect(talk.store.getState().failure).not.toBeNull();
  talk.retry();
  await jest.advanceTimersByTimeAsync(1);
  expect(mockSendMessages).toHaveBeenCalledTimes(2);
  talk.close();
  jest.useRealTimers();
});
