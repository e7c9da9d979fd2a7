import { keyValueStore } from '@/platform/keyValueStore';
import { ApiError, apiClient, tokenBridge } from '@/services/apiClient';
import { authLogger } from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';
import { forgetUserState } from '@/stores/userChange';

import { answersSent, sendAnswer } from './unsentAnswers';

const report = (globalWordId: string) => ({ sessionId: 's', globalWordId, isCorrect: true, timeSpent: 900 });

const stored = async () => JSON.parse((await keyValueStore.getItem('study-unsent-answers')) ?? '{}');
const post = jest.spyOn(apiClient, 'post');
jest.spyOn(apiClient, 'get').mockResolvedValue({ session: {}, user: { id: 'nok' } });
jest.spyOn(authLogger, 'info').mockImplementation(() => {});

beforeEach(async () => {
  post.mockReset().mockResolvedValue({});
  tokenBridge.set('token');
  forgetUserState();
  await useAuthStore.getState().fetchUser();
});

test('an answer is lost neither to a proxy’s failure nor to a session that ended', async () => {
  for (const [word, status] of [
    ['w-gin', 502],
    ['w-non', 401],
    ['w-gone', 403],
  ] as const) {
    post.mockRejectedValueOnce(new ApiError(status));
    await expect(sendAnswer(report(word))).rejects.toThrow();
  }
  post.mockClear();
  await answersSent();
  expect(post.mock.calls.map(([, sent]) => sent)).toEqual([report('w-gin'), report('w-non')]);
});

test('what a closed app had not sent yet is sent before the next set', async () => {
  await keyValueStore.setItem(
    'study-unsent-answers',
    JSON.stringify({ nok: [report('w-nam')], lek: [report('w-ma')] }),
  );
  await answersSent();
  expect(post.mock.calls).toEqual([['/api/study/session', report('w-nam')]]);
  expect(await stored()).toEqual({ lek: [report('w-ma')] });

  post.mockReturnValue(new Promise(() => {}));
  void sendAnswer(report('w-som'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(await stored()).toMatchObject({ nok: [report('w-som')] });
});
