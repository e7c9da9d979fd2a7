import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';

import { apiClient } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { invalidateDailyWordCache } from '@/stores/dailyWordUsage';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';

import { FocusPracticeScreen } from './FocusPracticeScreen';
import { StudyLandingScreen } from './StudyLandingScreen';

let mockParams: { wordListId?: string };
const mockPush = jest.fn();
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  Stack: { Screen: () => null },
  router: { push: jest.fn() },
  useLocalSearchParams: () => mockParams,
  useRouter: () => ({ push: mockPush }),
  usePathname: () => '/study',
  useNavigation: () => ({}),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));
jest.mock('@/features/wordLists/currentList/CurrentWordbookRow', () => {
  const { Pressable } = jest.requireActual('react-native');
  return {
    CurrentWordbookRow: ({ onSwitched }: { onSwitched: () => void }) => (
      <Pressable testID="switch" onPress={onSwitched} />
    ),
  };
});

let replies: Record<string, unknown>;

beforeEach(() => {
  jest.clearAllMocks();
  mockParams = {};
  invalidateDailyWordCache();
  useCurrentWordListStore.setState({ currentId: 'food' });
  replies = {
    '/api/study/daily-usage': { learnedToday: 1 },
    '/api/study/due-count?currentWordListId=food': { count: 1 },
    '/api/word-lists/food': { data: { name: '食物', nameEn: 'Food', dueReviewCount: 0 } },
  };
  jest.spyOn(apiClient, 'get').mockImplementation(async (path) => {
    if (path in replies) return replies[path];
    throw new Error('offline');
  });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

async function open() {
  render(
    <ColumnContentAreaOnly>
      <StudyLandingScreen />
    </ColumnContentAreaOnly>,
  );
  await act(() => new Promise((resolve) => setTimeout(resolve, 0)));
}

test('shows what is due in the current list, and again after a switch', async () => {
  await open();
  expect(screen.getByLabelText('Review 1 word due for review')).toHaveTextContent(/1word due/);
  expect(screen.getByLabelText('Learn new words Learned 1 item today')).toBeOnTheScreen();
  replies['/api/study/due-count?currentWordListId=food'] = { count: 12 };
  fireEvent.press(screen.getByTestId('switch'));
  expect(await screen.findByLabelText('Review 12 words due for review')).toBeOnTheScreen();
});

test('left open over night, it shows what is due in the morning', async () => {
  jest.useFakeTimers({ now: new Date(2030, 0, 1, 22), advanceTimers: true });
  const { AppState } = jest.requireActual('react-native');
  const listen = jest.spyOn(AppState, 'addEventListener').mockClear();
  await open();
  jest.setSystemTime(new Date(2030, 0, 2, 7));
  replies['/api/study/due-count?currentWordListId=food'] = { count: 12 };
  replies['/api/study/daily-usage'] = { learnedToday: 0 };
  await act(async () => listen.mock.calls.forEach(([, tell]) => (tell as (state: string) => void)('active')));
  expect(screen.getByLabelText('Review 12 words due for review')).toBeOnTheScreen();
  expect(screen.getByLabelText('Learn new words Learned 0 items today')).toBeOnTheScreen();
  jest.useRealTimers();
});

test('studies one list alone when it was opened for it', async () => {
  mockParams = { wordListId: 'food' };
  await open();
  expect(screen.queryByTestId('switch')).toBeNull();
  expect(screen.getByLabelText('Review Nothing due right now')).toBeOnTheScreen();
  expect(screen.getByTestId('study-landing-list')).toHaveTextContent('From "Food"');
  fireEvent.press(screen.getByTestId('study-start-learn'));
  expect(mockPush).toHaveBeenCalledWith({
    pathname: '/study/session',
    params: { mode: 'learn', wordListId: 'food' },
  });
});

test('lets the learner start without the server’s figures', async () => {
  replies = {};
  await open();
  expect(screen.getByLabelText('Review Not available')).toHaveTextContent(/—/);
  expect(screen.getByLabelText('Learn new words Not available')).toHaveTextContent(/—/);
  fireEvent.press(screen.getByTestId('study-start-review'));
  expect(mockPush).toHaveBeenCalledWith({ pathname: '/study/session', params: { mode: 'review' } });
});

test('practises one type of question', () => {
  render(
    <ColumnContentAreaOnly>
      <FocusPracticeScreen />
    </ColumnContentAreaOnly>,
  );
  fireEvent.press(screen.getByText('Write Thai'));
  expect(router.push).toHaveBeenCalledWith('/study/session?questionType=chinese-to-write&mode=review');
});
