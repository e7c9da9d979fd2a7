import { apiClient } from '@/services/apiClient';

import { fetchUserPreferences, updateUserPreferences, type UserPreferences } from './userPreferences';

/** Answers each call when the test says so. */
function answerByHand(method: 'get' | 'patch') {
  const calls: { answer: (data: UserPreferences) => void; refuse: () => void }[] = [];
  jest.spyOn(apiClient, method).mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        calls.push({
          answer: (data) => resolve({ data }),
          refuse: () => reject(new Error('refused')),
        });
      }),
  );
  return calls;
}

const reads = answerByHand('get');
const saves = answerByHand('patch');
beforeEach(() => {
  reads.length = 0;
  saves.length = 0;
});

test('a slow reply leaves alone what was changed after it was asked for', async () => {
  const read = fetchUserPreferences();
  const first = updateUserPreferences({ autoAnalyze: true });
  const second = updateUserPreferences({ dictionaryPersonalNote: 'new' });
  saves[0].answer({ autoAnalyze: true, dictionaryPersonalNote: 'old' });
  // The second is still being saved.
  expect((await first).data).toEqual({ autoAnalyze: true, dictionaryPersonalNote: 'new' });

  reads[0].answer({ autoAnalyze: false, autoAddToWordbook: true, dictionaryPersonalNote: 'old' });
  expect((await read).data).toEqual({
    autoAnalyze: true,
    autoAddToWordbook: true,
    dictionaryPersonalNote: 'new',
  });
  saves[1].answer({});
  await second;
});

test('what could not be saved, or was saved before, is the server’s to tell', async () => {
  const earlier = updateUserPreferences({ autoAnalyze: true });
  const refused = updateUserPreferences({ autoAddToWordbook: true });
  saves[0].answer({ autoAnalyze: true });
  await earlier;
  const read = fetchUserPreferences();
  saves[1].refuse();
  await expect(refused).rejects.toThrow();
  reads[0].answer({ autoAnalyze: false, autoAddToWordbook: false });
  expect((await read).data).toEqual({ autoAnalyze: false, autoAddToWordbook: false });
});
