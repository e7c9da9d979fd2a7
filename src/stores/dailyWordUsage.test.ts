import { act, renderHook } from '@testing-library/react-native';

import { createDailyWordUsageHook } from './dailyWordUsage';

jest.mock('@/services/apiClient', () => ({ apiClient: {} }));
jest.mock('@/services/telemetry/loggers', () => ({ studyLogger: {} }));

test('screens share one count until it is dropped', async () => {
  const answers: ((learnedToday: number) => void)[] = [];
  const { useDailyWordUsage, invalidateDailyWordCache } = createDailyWordUsageHook({
    fetcher: () => new Promise((resolve) => answers.push((learnedToday) => resolve({ learnedToday }))),
    onError: jest.fn(),
  });
  const home = renderHook(useDailyWordUsage);
  const study = renderHook(useDailyWordUsage);
  expect(home.result.current).toMatchObject({ data: null, isLoading: true, learnedToday: 0 });
  await act(async () => answers[0](3));
  expect([home, study].map(({ result }) => result.current.learnedToday)).toEqual([3, 3]);
  study.unmount();
  expect(renderHook(useDailyWordUsage).result.current).toMatchObject({ learnedToday: 3, isLoading: false });
  expect(answers).toHaveLength(1);

  // A word is learned while a refresh is under way: its older count is neither shown nor kept.
  await act(async () => void home.result.current.refresh());
  await act(async () => invalidateDailyWordCache());
  await act(async () => answers[1](3));
  await act(async () => answers[2](4));
  expect(home.result.current).toMatchObject({ learnedToday: 4, isLoading: false });
  expect(answers).toHaveLength(3);
});

test('a failure is reported and ends the loading state', async () => {
  const onError = jest.fn();
  const failure = new Error('offline');
  const { useDailyWordUsage } = createDailyWordUsageHook({ fetcher: () => Promise.reject(failure), onError });
  const { result } = renderHook(useDailyWordUsage);
  await act(async () => {});
  expect(result.current).toMatchObject({ data: null, isLoading: false });
  expect(onError).toHaveBeenCalledWith(failure);
});
