import { act, renderHook } from '@testing-library/react-native';

import { loadTexts } from '@/locales/i18n';
import { ApiError, apiClient } from '@/services/apiClient';
import { getToast, hideToast, subscribeToast } from '@/stores/toastStore';

import { useShareRecording } from './useShareRecording';

const post = jest.spyOn(apiClient, 'post');
const consentMissing = new ApiError(403, { code: 'PRONUNCIATION_CONSENT_REQUIRED' });

beforeAll(() => loadTexts('study'));
beforeAll(() => void subscribeToast(() => {}));
afterAll(hideToast);

const share = () => renderHook(() => useShareRecording('w-nam', { audioData: 'UklGRg==', score: 45 }));

test('a recording is shared once the learner has agreed', async () => {
  post.mockRejectedValueOnce(consentMissing).mockResolvedValueOnce({ status: 'pending' });
  const { result } = await share();
  await act(() => result.current.upload(false));
  expect(result.current).toMatchObject({ askConsent: true, uploadState: 'idle' });
  expect(getToast()).toBeNull();

  await act(() => result.current.upload(true));
  expect(result.current).toMatchObject({ uploadState: 'uploaded', canUpload: false });
  expect(post).toHaveBeenLastCalledWith('/api/pronunciations', {
    globalWordId: 'w-nam',
    audioData: 'UklGRg==',
    score: 45,
    acceptConsent: true,
  });
  expect(getToast()?.message).toBe('Submitted. Others can hear it once it passes review.');
});

test.each([
  ['success', () => Promise.resolve({ status: 'approved' })],
  ['question for consent', () => Promise.reject(consentMissing)],
])('a late %s doesn’t count for the next recording', async (_what, answer) => {
  let letAnswer = () => {};
  const released = new Promise<void>((resolve) => (letAnswer = resolve));
  post.mockImplementationOnce(() => released.then(answer));
  const { result } = await share();
  let upload = Promise.resolve();
  await act(async () => {
    upload = result.current.upload(false);
  });
  expect(result.current.uploadState).toBe('uploading');
  await act(async () => result.current.forgetUpload());
  await act(async () => {
    letAnswer();
    await upload;
  });
  expect(result.current).toMatchObject({ uploadState: 'idle', canUpload: true, askConsent: false });
});
