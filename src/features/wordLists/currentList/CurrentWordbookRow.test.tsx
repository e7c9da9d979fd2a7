import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as mockReact from 'react';

import { apiClient, ApiError } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';
import { getToast, subscribeToast } from '@/stores/toastStore';
import { forgetUserState } from '@/stores/userChange';

import { CurrentWordbookRow } from './CurrentWordbookRow';

beforeAll(() => void subscribeToast(() => {}));

jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useRouter: () => ({ push: jest.fn() }),
  useFocusEffect: (effect: () => void) => mockReact.useEffect(effect, [effect]),
}));

const food = { id: 'food', name: 'Food', learned: 3, total: 10 };
const travel = { id: 'travel', name: 'Travel', learned: 0, total: 0 };
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));

let get: jest.SpyInstance;
let put: jest.SpyInstance;

beforeEach(() => {
  useCurrentWordListStore.getState().reset();
  get = jest.spyOn(apiClient, 'get').mockImplementation(async () => ({
    currentId: put.mock.calls.at(-1)?.[1].wordListId ?? 'food',
    items: [food, travel],
  }));
  put = jest.spyOn(apiClient, 'put').mockResolvedValue(undefined);
});
afterEach(() => jest.restoreAllMocks());

async function openSheet() {
  const onSwitched = jest.fn();
  render(<CurrentWordbookRow onSwitched={onSwitched} />);
  await settled();
  fireEvent.press(screen.getByTestId('current-wordbook'));
  return onSwitched;
}

test('names the current list and switches to another one', async () => {
  const onSwitched = await openSheet();
  expect(screen.getByTestId('current-wordbook-name')).toHaveTextContent('Food');
  fireEvent.press(screen.getByTestId('wordbook-food'));
  expect(put).not.toHaveBeenCalled(); // it is the current one

  fireEvent.press(screen.getByTestId('current-wordbook'));
  fireEvent.press(screen.getByTestId('wordbook-travel'));
  await settled();
  expect(onSwitched).toHaveBeenCalledWith(travel);
  expect(getToast()?.message).toBe('Switched to "Travel"');
  expect(screen.queryByTestId('wordbook-travel')).toBeNull();
  expect(screen.getByTestId('current-wordbook-name')).toHaveTextContent('Travel');
});

test('names the list at once on the next screen, and no other learner’s', async () => {
  const { unmount } = render(<CurrentWordbookRow />);
  await settled();
  unmount();
  get.mockReturnValue(new Promise(() => {}));
  const next = render(<CurrentWordbookRow />);
  expect(screen.getByTestId('current-wordbook-name')).toHaveTextContent('Food');
  next.unmount();

  forgetUserState();
  render(<CurrentWordbookRow />);
  expect(screen.getByTestId('current-wordbook-name')).toHaveTextContent('Loading...');
});

test('stays open with the reason when the server refuses', async () => {
  const onSwitched = await openSheet();
  put.mockRejectedValue(new ApiError(403, { detail: 'Not yours' }));
  fireEvent.press(screen.getByTestId('wordbook-all'));
  await settled();
  expect(put).toHaveBeenCalledWith('/api/study/current-word-list', { wordListId: null });
  expect(getToast()?.message).toBe('Not yours');
  expect(screen.getByTestId('wordbook-all')).toBeTruthy();
  expect(onSwitched).not.toHaveBeenCalled();
});

test('a switch that is confirmed once the learner has left leads nowhere', async () => {
  const onSwitched = await openSheet();
  let confirm = () => {};
  put.mockReturnValueOnce(new Promise<void>((resolve) => (confirm = resolve)));
  fireEvent.press(screen.getByTestId('wordbook-travel'));
  screen.unmount();
  confirm();
  await settled();
  expect(useCurrentWordListStore.getState().currentId).toBe('travel');
  expect(onSwitched).not.toHaveBeenCalled();
});

test('offers to load again after a failure', async () => {
  get.mockRejectedValueOnce(new Error('offline'));
  render(<CurrentWordbookRow />);
  await settled();
  expect(screen.getByTestId('current-wordbook-name')).toHaveTextContent('Could not load word lists');
  fireEvent.press(screen.getByTestId('current-wordbook'));
  await settled();
  expect(screen.getByTestId('current-wordbook-name')).toHaveTextContent('Food');
});
