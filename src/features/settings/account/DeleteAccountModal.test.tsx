import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { loadTexts, setDisplayLocale } from '@/locales/i18n';

import { DeleteAccountModal } from './DeleteAccountModal';

beforeAll(async () => {
  await setDisplayLocale('en');
  await loadTexts('settings');
});

test('a deletion can’t be left while it runs, and can be tried again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const onClose = jest.fn();
  const onError = jest.fn();
  let fail = () => {};
  const onDelete = jest.fn(() => new Promise<void>((_, reject) => (fail = () => reject(new Error('500')))));
  render(
    <DeleteAccountModal
      visible
      onClose={onClose}
      onDelete={onDelete}
      onError={onError}
      userEmail="mia@example.com"
    />,
  );
  const press = (name: string) => fireEvent.press(screen.getByTestId(`delete-account-${name}`));
  press('continue');
  press('confirm');
  expect(onDelete).not.toHaveBeenCalled();
  fireEvent.changeText(screen.getByTestId('delete-account-input'), 'mia@example.com');
  press('confirm');
  press('dialog-backdrop');
  expect(onClose).not.toHaveBeenCalled();

  await act(async () => fail());
  expect(screen.getByText('Failed to delete account. Please try again.')).toBeTruthy();
  expect(onError).toHaveBeenCalledTimes(1);
  press('confirm');
  expect(onDelete).toHaveBeenCalledTimes(2);
  await act(async () => fail());
  press('dialog-backdrop');
  expect(onClose).toHaveBeenCalledTimes(1);
});
