import { keyValueStore } from '@/platform/keyValueStore';
import { apiClient, tokenBridge } from '@/services/apiClient';
import { authLogger } from '@/services/telemetry';

import { answersSent, sendAnswer } from './unsentAnswers';

const report = (globalWordId: string) => ({ sessionId: 's', globalWordId, isCorrect: true, timeSpent: 900 });

test('what a closed app had not sent yet is sent before the next set', async () => {
  jest.spyOn(authLogger, 'info').mockImplementation(() => {});
  jest.spyOn(apiClient, 'get').mockResolvedValue({ session: {}, user: { id: 'nok' } });
  const post = jest.spyOn(apiClient, 'post').mockResolvedValue({});
  const stored = async () => JSON.parse((await keyValueStore.getItem('study-unsent-answers')) ?? '{}');
  tokenBridge.set('token');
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
