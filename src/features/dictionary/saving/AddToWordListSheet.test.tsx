import 'react-native-gesture-handler/jestSetup';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { createWordList } from '@/features/wordLists/api';
import type { WordList } from '@/features/wordLists/types';
import { TimeoutError } from '@/services/apiClient';
import { getToast } from '@/stores/toastStore';

import * as api from '../api';
import { AddToWordListSheet } from './AddToWordListSheet';

jest.mock('../api');
jest.mock('@/features/wordLists/api');

const choices = jest.mocked(api.fetchWordListChoices);
const setLists = jest.mocked(api.setWordLists);
const create = jest.mocked(createWordList);

const LISTS = [
  { id: 'book', name: '生词本', wordCount: 5, isDefault: true, containsWord: true },
  { id: 'trip', name: 'Trip', wordCount: 3, isDefault: false, containsWord: false },
];

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};

async function open() {
  const onClose = jest.fn();
  const onSavedChange = jest.fn();
  render(<AddToWordListSheet visible globalWordId="w" onClose={onClose} onSavedChange={onSavedChange} />);
  await settle();
  return { onClose, onSavedChange };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  choices.mockResolvedValue({ data: { lists: LISTS } });
  setLists.mockResolvedValue({ data: { inMyWordLists: true } });
});
afterEach(() => jest.useRealTimers());

test('the choice is sent as a whole, and only when it changed', async () => {
  const { onClose, onSavedChange } = await open();
  expect(screen.getByTestId('add-to-word-list-title')).toHaveTextContent('Saved to lists: 1');
  await press('add-to-word-list-confirm');
  expect(setLists).not.toHaveBeenCalled();
  expect(onClose).toHaveBeenCalledTimes(1);

  await press('add-to-word-list-item-book');
  await press('add-to-word-list-item-trip');
  expect(screen.getAllByText('Words: 4')).toHaveLength(2);
  await press('add-to-word-list-confirm');
  expect(setLists).toHaveBeenCalledWith('w', ['trip']);
  expect(onSavedChange).toHaveBeenCalledWith(true);
  expect(onClose).toHaveBeenCalledTimes(2);
});

test('lists that could not be read are asked for again, and a failed change keeps the choice', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  choices.mockRejectedValueOnce(new Error('offline'));
  const { onClose } = await open();
  await press('add-to-word-list-status');
  setLists.mockRejectedValueOnce(new Error('offline'));
  await press('add-to-word-list-delete');
  expect(setLists).toHaveBeenCalledWith('w', []);
  expect(getToast()?.message).toBe("Couldn't save changes. Please try again.");
  expect(onClose).not.toHaveBeenCalled();
  expect(screen.getByTestId('add-to-word-list-item-book')).toBeChecked();
});

test('a list made on the way stands second and chosen; a time-out keeps what was typed', async () => {
  await open();
  await press('add-to-word-list-new');
  fireEvent.changeText(screen.getByTestId('create-word-list-name'), ' Food ');
  create.mockRejectedValueOnce(new TimeoutError('/api/word-lists', 60_000));
  await press('create-word-list-submit');
  expect(screen.getByTestId('create-word-list-error')).toHaveTextContent(/timed out/);
  expect(screen.getByTestId('create-word-list-name')).toHaveProp('value', ' Food ');

  create.mockResolvedValueOnce({ data: { id: 'food', name: 'Food' } as WordList });
  await press('create-word-list-submit');
  expect(create).toHaveBeenLastCalledWith(
    { name: 'Food', inputLocale: 'en', isPublic: true },
    { timeoutMs: 60_000 },
  );
  expect(screen.queryByTestId('create-word-list-modal')).toBeNull();
  const rows = screen.getAllByRole('checkbox').map((row) => row.props.testID);
  expect(rows[1]).toBe('add-to-word-list-item-food');
  expect(screen.getByTestId('add-to-word-list-item-food')).toBeChecked();
  await press('add-to-word-list-confirm');
  expect(setLists).toHaveBeenCalledWith('w', ['book', 'food']);
});

test('a new list called like the word book is the word book, which stands there once', async () => {
  await open();
  await press('add-to-word-list-new');
  fireEvent.changeText(screen.getByTestId('create-word-list-name'), 'Word Book');
  create.mockResolvedValueOnce({ data: { id: 'book', name: 'Word Book' } as WordList });
  await press('create-word-list-submit');
  expect(screen.getAllByRole('checkbox')).toHaveLength(LISTS.length);
  expect(screen.getByTestId('add-to-word-list-title')).toHaveTextContent('Saved to lists: 1');
});
