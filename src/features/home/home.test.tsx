import { act, renderHook } from '@testing-library/react-native';

import { apiClient } from '@/services/apiClient';
import { useAuthStore } from '@/stores/authStore';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { invalidateDailyWordCache } from '@/stores/dailyWordUsage';

import { useDashboard } from './dashboard/useDashboard';
import { useProfileStats } from './profile/useProfileStats';
import { useReadOnVisit } from './useReadOnVisit';
import { useUnreadMessagesCount } from './useUnreadMessagesCount';

const mockReturns = new Set<() => void>();
jest.mock('expo-router', () => {
  const { useEffect, useReducer } = jest.requireActual('react');
  return {
    useNavigation: () => ({ isFocused: () => true }),
    useFocusEffect(effect: () => void) {
      const [visit, comeBack] = useReducer((count: number) => count + 1, 0);
      useEffect(() => {
        mockReturns.add(comeBack);
        return () => void mockReturns.delete(comeBack);
      }, []);
      useEffect(effect, [effect, visit]);
    },
  };
});
let mockToken: string | null;
jest.mock('@/auth/SessionProvider', () => ({ useSession: () => ({ token: mockToken }) }));

const comeBack = () => act(async () => mockReturns.forEach((visit) => visit()));

/** By path; what isn't here fails. */
let replies: Record<string, unknown>;
const get = jest.spyOn(apiClient, 'get');
const countOf = (path: string) => get.mock.calls.filter(([asked]) => asked === path).length;

const fetchUser = jest.fn(async () => true);

beforeEach(() => {
  mockToken = 'first';
  replies = { '/api/dashboard': { streak: 3 }, '/api/study/daily-usage': { learnedToday: 4 } };
  get.mockReset().mockImplementation(async (path) => {
    if (path in replies) return replies[path];
    throw new Error('offline');
  });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  invalidateDailyWordCache();
  useCurrentWordListStore.setState({ currentId: null });
  useAuthStore.setState({ fetchUser });
});

async function open<Result>(hook: () => Result) {
  const view = renderHook(hook);
  await act(async () => {});
  return view;
}

test('home loads once as it opens, and again with each return and each new session', async () => {
  const { rerender } = await open(useDashboard);
  expect(countOf('/api/dashboard')).toBe(1);
  expect(fetchUser).not.toHaveBeenCalled();
  await comeBack();
  expect(countOf('/api/dashboard')).toBe(2);
  expect(fetchUser).toHaveBeenCalledTimes(1);

  mockToken = null;
  await act(async () => rerender({}));
  expect(countOf('/api/dashboard')).toBe(2);
  mockToken = 'second';
  await act(async () => rerender({}));
  expect(countOf('/api/dashboard')).toBe(3);
});

const readDay = () => new Date().getDate();

test('home that was left open overnight shows the new day, and what was learned elsewhere', async () => {
  jest.useFakeTimers({ now: new Date(2030, 0, 1, 22) });
  const { AppState } = jest.requireActual('react-native');
  const listen = jest.spyOn(AppState, 'addEventListener').mockClear();
  const { result } = await open(() => {
    useDashboard();
    return useReadOnVisit(readDay);
  });
  const wake = () =>
    act(async () => listen.mock.calls.forEach(([, tell]) => (tell as (state: string) => void)('active')));
  await wake();
  expect(countOf('/api/dashboard')).toBe(1);
  jest.setSystemTime(new Date(2030, 0, 2, 7));
  await wake();
  expect(countOf('/api/dashboard')).toBe(2);
  expect(result.current).toBe(2);
  jest.useRealTimers();
});

test('pulling home down without a connection ends, and leaves its figures', async () => {
  const { result } = await open(useDashboard);
  replies = {};
  await act(() => result.current.refresh());
  expect(result.current).toMatchObject({
    refreshing: false,
    hasFailed: false,
    data: { streak: 3 },
    learnedToday: 4,
  });
});

test('an unread count that comes after the learner has left is dropped', async () => {
  let answer = (_reply: unknown) => {};
  const nextAnswer = () => get.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  nextAnswer();
  const { result } = await open(() => useUnreadMessagesCount('me'));
  const late = answer;
  nextAnswer();
  await comeBack();
  await act(async () => answer({ unreadCount: 2 }));
  await act(async () => late({ unreadCount: 5 }));
  expect(result.current).toBe(2);
});

test('nobody has no messages', async () => {
  const { result } = await open(() => useUnreadMessagesCount(undefined));
  expect(result.current).toBe(0);
  expect(get).not.toHaveBeenCalled();
});

test('a source of the profile that fails leaves only its own figures unknown', async () => {
  replies = {
    '/api/statistics': { vocabMastered: 7, totalXP: 50 },
    '/api/word-lists': { data: [{ id: 'food', name: 'Food', wordCount: 9 }] },
  };
  const { result } = await open(useProfileStats);
  expect(result.current).toMatchObject({
    isLoading: false,
    vocabMastered: 7,
    totalXP: 50,
    calendarData: null,
    completedUnits: null,
    wordbookWordCount: 0,
    wordbookId: null,
  });

  replies = {
    '/api/dashboard': { courseV3Progress: { completedUnits: 2 } },
    '/api/word-lists': { data: [{ id: 'book', name: '生词本', wordCount: 3 }] },
  };
  await act(() => result.current.refetch());
  expect(result.current).toMatchObject({
    vocabMastered: null,
    completedUnits: 2,
    wordbookWordCount: 3,
    wordbookId: 'book',
  });
});
