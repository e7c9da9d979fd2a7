import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { ApiError, apiClient } from '@/services/apiClient';
import { trackCustomEvent, trackFeedbackSubmitted } from '@/services/telemetry';
import { getToast } from '@/stores/toastStore';

import { ReportFormDialog } from './ReportFormDialog';
import { ReportOverlayShell } from './ReportOverlayShell';
import { submitFeedback } from './submitFeedback';

jest.mock('@/services/telemetry', () => ({
  ...jest.requireActual('@/services/telemetry'),
  trackCustomEvent: jest.fn(),
  trackFeedbackSubmitted: jest.fn(),
}));

const post = jest.spyOn(apiClient, 'post');
const texts = {
  title: 'Report',
  description: 'What is wrong?',
  placeholder: 'Your words',
  inputLabel: 'Problem',
  hint: 'Too short',
  cancel: 'Cancel',
  submit: 'Send',
  submitting: 'Sending',
  thankYou: 'Thank you',
  submitFailed: 'Not sent',
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => jest.useRealTimers());

function openForm() {
  const onClose = jest.fn();
  render(
    <ReportFormDialog
      visible
      onClose={onClose}
      shell={ReportOverlayShell}
      texts={texts}
      submission={{ issueType: 'other', globalWordId: 'w-maeo', trackSource: 'answer_feedback_other' }}
    />,
  );
  return onClose;
}
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Problem'), text);
const submit = () => fireEvent.press(screen.getByTestId('report-form-dialog-submit'));

test('needs three characters that say something', () => {
  openForm();
  type('  a');
  submit();
  expect(post).not.toHaveBeenCalled();
  expect(screen.getByText('Too short')).toBeTruthy();
  expect(screen.getByText('3/1000')).toBeTruthy();
});

test('a failure keeps the text; two quick taps send one report, and nothing closes the form meanwhile', async () => {
  const onClose = openForm();
  type(' abc ');
  post.mockRejectedValueOnce(new ApiError(500));
  await act(async () => submit());
  expect(getToast()?.message).toBe('Not sent');
  expect(onClose).not.toHaveBeenCalled();

  let answer = (_reply: unknown) => {};
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  submit();
  submit();
  fireEvent.press(screen.getByLabelText('Cancel'));
  expect(onClose).not.toHaveBeenCalled();
  await act(async () => answer({}));
  expect(post).toHaveBeenCalledTimes(2);
  expect(post).toHaveBeenLastCalledWith('/api/feedback', {
    type: 'word_report',
    description: 'abc',
    issueType: 'other',
    globalWordId: 'w-maeo',
    environment: expect.objectContaining({ platform: 'mobile', osName: 'Android' }),
  });
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(getToast()?.message).toBe('Thank you');
  expect(trackFeedbackSubmitted).toHaveBeenCalledTimes(1);
});

test('a failure is told to analytics and to the caller', async () => {
  const failure = Object.assign(new Error('x'.repeat(500)), { status: 'none' });
  post.mockRejectedValueOnce(failure);
  const report = { type: 'bug', description: 'It broke' } as const;
  await expect(submitFeedback(report, { source: 'settings' })).rejects.toBe(failure);
  expect(trackCustomEvent).toHaveBeenCalledWith('feedback_submit_error', {
    source: 'settings',
    platform: 'mobile',
    error_status: null,
    error_message: 'x'.repeat(200),
  });
  expect(trackFeedbackSubmitted).not.toHaveBeenCalled();
});
