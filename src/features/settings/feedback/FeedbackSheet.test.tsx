import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { loadTexts, setDisplayLocale } from '@/locales/i18n';
import { photoLibrary } from '@/platform/photoLibrary/photoLibrary';
import { submitFeedback } from '@/shell/feedback/submitFeedback';

import { FeedbackSheet } from './FeedbackSheet';
import { uploadScreenshot } from './uploadScreenshot';

jest.mock('@/shell/feedback/submitFeedback');
jest.mock('./uploadScreenshot');
jest.mock('@/platform/photoLibrary/photoLibrary', () => ({ photoLibrary: { pickPhotos: jest.fn() } }));

beforeAll(async () => {
  await setDisplayLocale('en');
  await loadTexts('feedback');
});

/** Lets the test say when the work is done. */
function byHand<T>(mock: { mockImplementationOnce: (work: () => Promise<T>) => unknown }) {
  let finish = (_value: T) => {};
  mock.mockImplementationOnce(() => new Promise((resolve) => (finish = resolve)));
  return (value: T) => act(async () => finish(value));
}

test('what ends late changes nothing in a sheet that was opened again', async () => {
  const onClose = jest.fn();
  const { rerender } = render(<FeedbackSheet visible onClose={onClose} />);
  const reopen = () => {
    rerender(<FeedbackSheet visible={false} onClose={onClose} />);
    rerender(<FeedbackSheet visible onClose={onClose} />);
  };
  const screenshots = () => screen.getByTestId('feedback-screenshot-button');

  jest.mocked(photoLibrary.pickPhotos).mockResolvedValue(['one', 'two']);
  const finishUpload = byHand(jest.mocked(uploadScreenshot));
  await act(async () => fireEvent.press(screenshots()));
  expect(photoLibrary.pickPhotos).toHaveBeenCalledWith(3);
  reopen();
  await finishUpload('https://files.example/one.jpg');
  expect(screenshots()).toHaveTextContent('Add Screenshot (0/3)');
  expect(uploadScreenshot).toHaveBeenCalledTimes(1);

  const finishReport = byHand(jest.mocked(submitFeedback));
  fireEvent.changeText(screen.getByTestId('feedback-text'), 'first');
  fireEvent.press(screen.getByTestId('feedback-submit'));
  expect(submitFeedback).toHaveBeenCalledWith(
    { type: 'bug', description: 'first' },
    { source: 'settings', hasImage: false },
  );
  reopen();
  fireEvent.changeText(screen.getByTestId('feedback-text'), 'second');
  await finishReport();
  expect(onClose).not.toHaveBeenCalled();
  expect(screen.getByTestId('feedback-text')).toHaveProp('value', 'second');
});
