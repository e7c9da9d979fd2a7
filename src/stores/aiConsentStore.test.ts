import { act, renderHook } from '@testing-library/react-native';

import { apiClient, tokenBridge } from '@/services/apiClient';

import { requestConsent, useAiConsent, useAiConsentStore } from './aiConsentStore';

jest.mock('@/services/apiClient', () => ({
  apiClient: { get: jest.fn(), post: jest.fn(), delete: jest.fn() },
  tokenBridge: jest.requireActual('@/services/tokenBridge').tokenBridge,
}));

const post = jest.mocked(apiClient.post);

beforeEach(() => {
  post.mockClear();
  useAiConsentStore.getState().clear();
});

test.each([
  ['accepting', true],
  ['declining', false],
])('%s answers every request that waits', async (_how, consents) => {
  post.mockResolvedValue({ success: true });
  useAiConsentStore.setState({ hasConsent: true });
  const { result } = renderHook(useAiConsent);

  const answers: Promise<boolean>[] = [];
  await act(async () => {
    answers.push(requestConsent(), requestConsent());
    answers.push(result.current.ensureConsent());
  });
  expect(result.current.modalVisible).toBe(true);

  await act(async () => (consents ? result.current.handleAccept() : result.current.handleDecline()));
  expect(result.current.modalVisible).toBe(false);
  await expect(Promise.all(answers)).resolves.toEqual([consents, consents, consents]);
  expect(useAiConsentStore.getState().hasConsent).toBe(consents);
});

test('whoever signs out is asked no more', async () => {
  const { result } = renderHook(useAiConsent);
  const answer = requestConsent();
  await act(async () => void result.current.ensureConsent());
  expect(result.current.modalVisible).toBe(true);
  await act(async () => useAiConsentStore.getState().clear());
  expect(result.current.modalVisible).toBe(false);
  await expect(answer).resolves.toBe(false);
});

test('a second tap on accepting does not take the consent back', async () => {
  post.mockResolvedValue({ success: true });
  const { result } = renderHook(useAiConsent);
  const answer = requestConsent();
  await act(async () => {
    await Promise.all([result.current.handleAccept(), result.current.handleAccept()]);
  });
  await expect(answer).resolves.toBe(true);
});

test('a look at the consent neither refuses an answer nor takes it back', async () => {
  post.mockResolvedValue({ success: true });
  let tell = (_reply: object) => {};
  jest.mocked(apiClient.get).mockReturnValueOnce(new Promise((resolve) => (tell = resolve)));
  const { result } = renderHook(useAiConsent);
  const answer = requestConsent();
  const look = useAiConsentStore.getState().fetchConsent();
  await act(async () => result.current.handleAccept());
  await expect(answer).resolves.toBe(true);
  tell({ success: true, data: { consented: false, consentedAt: null } });
  await look;
  expect(useAiConsentStore.getState()).toMatchObject({ hasConsent: true, isLoading: false });
});

test('a grant that fails changes nothing, and one at a time is enough', async () => {
  const { grantConsent } = useAiConsentStore.getState();
  post.mockRejectedValueOnce(new Error('offline'));
  const [first, second] = [grantConsent(), grantConsent()];
  await expect(Promise.all([first, second])).resolves.toEqual([false, false]);
  expect(post).toHaveBeenCalledTimes(1);
  expect(useAiConsentStore.getState()).toMatchObject({ hasConsent: false, isLoading: false });
});

test('a reply that comes after a change of account says nothing about the new one', async () => {
  tokenBridge.set('first');
  jest.mocked(apiClient.get).mockImplementationOnce(async () => {
    tokenBridge.set('second');
    return { success: true, data: { consented: true, consentedAt: '2027-01-01T00:00:00.000Z' } };
  });
  await useAiConsentStore.getState().fetchConsent();
  expect(useAiConsentStore.getState().hasConsent).toBe(false);
});
