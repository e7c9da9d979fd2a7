import { act, renderHook } from '@testing-library/react-native';

import type { UpdateState } from '@/platform/updates/types';
import { downloadUpdate, reloadApp } from '@/platform/updates/updates';
import { trackCustomEvent } from '@/services/telemetry';
import { getToast } from '@/stores/toastStore';

import { describeOtaError, useOTAUpdates } from './useOTAUpdates';

const mockUpdates: UpdateState = { isUpdateAvailable: false, isUpdatePending: false };
jest.mock('@/platform/updates/updates', () => ({
  useUpdateState: () => ({ ...mockUpdates }),
  downloadUpdate: jest.fn(),
  reloadApp: jest.fn(),
}));
jest.mock('@/services/telemetry', () => ({ trackCustomEvent: jest.fn() }));

beforeEach(() => {
  jest.useFakeTimers(); // toasts would outlast the tests
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

async function openApp(state: Partial<UpdateState>) {
  Object.assign(mockUpdates, { isUpdateAvailable: false, isUpdatePending: false, ...state });
  const app = renderHook(useOTAUpdates);
  await act(async () => {});
  return app;
}
const press = () => act(async () => getToast()?.onPress?.());

test('a download that fails can be tried once more', async () => {
  jest.mocked(downloadUpdate).mockRejectedValue(Object.assign(new Error('offline'), { code: 'X' }));
  await openApp({ isUpdateAvailable: true, availableUpdate: { updateId: 'u1' } });
  expect(getToast()?.message).toMatch(/tap to retry|点击重试/);
  await press();
  expect(getToast()?.onPress).toBeUndefined();
  expect(downloadUpdate).toHaveBeenCalledTimes(2);
  expect(jest.mocked(trackCustomEvent).mock.calls).toEqual(
    Array(2).fill(['ota_download_failed', { update_id: 'u1', critical: false, error: 'offline' }]),
  );
});

test('only an update marked with the boolean is critical', async () => {
  const pending = (critical: unknown) =>
    openApp({
      isUpdatePending: true,
      downloadedUpdate: { updateId: 'u', manifest: { extra: { critical } } },
    });
  expect((await pending(true)).result.current.criticalPending).toBe(true);
  expect((await pending('true')).result.current.criticalPending).toBe(false);
  await press();
  expect(reloadApp).toHaveBeenCalledTimes(1);
});

test.each([
  [new Error('broken'), 'broken'],
  [{ message: 'broken', code: 'E1' }, 'broken [E1]'],
  [{ message: '', code: 'E1' }, 'code: E1'],
  [{ name: 'Odd' }, 'Odd'],
  [{ status: 3 }, '{"status":3}'],
  [null, 'null'],
])('%j reads "%s"', (error, text) => expect(describeOtaError(error)).toBe(text));
