import { act, renderHook } from '@testing-library/react-native';

import { getToast, subscribeToast } from '@/stores/toastStore';

import { createWordList, fetchMyWordLists } from '../api';
import type { WordList } from '../types';
import { useOpenWordbook } from './useOpenWordbook';

beforeAll(() => void subscribeToast(() => {}));

jest.mock('../api');
const mockPush = jest.fn();
const mockIsFocused = jest.fn();
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush }),
  useNavigation: () => ({ isFocused: mockIsFocused }),
}));

const list = (id: string, name: string, nameZh?: string) => ({ id, name, nameZh }) as WordList;

beforeEach(() => {
  jest.clearAllMocks();
  mockIsFocused.mockReturnValue(true);
});

async function tapTwice(wordbookId?: string) {
  const { result } = renderHook(() => useOpenWordbook(wordbookId));
  await act(async () => {
    result.current.openWordbook();
    result.current.openWordbook();
  });
  expect(result.current.openingWordbook).toBe(false);
}

test('opens the first list with the name, in either script', async () => {
  const data = [list('a', ' 生词本'), list('b', 'Words', '生詞本'), list('c', '生词本')];
  jest.mocked(fetchMyWordLists).mockResolvedValue({ data });
  await tapTwice();
  expect(mockPush.mock.calls).toEqual([['/word-lists/b']]);
});

test('two taps create one word book', async () => {
  jest.mocked(fetchMyWordLists).mockResolvedValue({});
  jest.mocked(createWordList).mockResolvedValue({ data: list('new', '生词本') });
  await tapTwice();
  expect(jest.mocked(createWordList).mock.calls).toEqual([
    [{ name: '生词本', description: 'Default word book', inputLocale: 'zh' }],
  ]);
  expect(mockPush).toHaveBeenCalledWith('/word-lists/new');
});

test('whoever has gone on meanwhile stays there', async () => {
  jest.mocked(fetchMyWordLists).mockResolvedValue({ data: [list('a', '生词本')] });
  mockIsFocused.mockReturnValue(false);
  await tapTwice();
  expect(mockPush).not.toHaveBeenCalled();
});

test('a failure leaves the learner where they are', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.mocked(fetchMyWordLists).mockRejectedValue(new Error('offline'));
  await tapTwice();
  expect(mockPush).not.toHaveBeenCalled();
  expect(getToast()?.message).toBe('Save failed');
});
