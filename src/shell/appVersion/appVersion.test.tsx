import { act, renderHook } from '@testing-library/react-native';

import { ApiError, apiClient } from '@/services/apiClient';

import { AppVersionProvider, useAppVersionCheck } from './AppVersionProvider';
import { compareSemver, getUpdateLevel } from './versionRules';

const mockSession = { isLoading: false, token: null as string | null };
jest.mock('@/auth/SessionProvider', () => ({ useSession: () => mockSession }));
const mockInstalled = { version: '1.4.0' as string | null, build: '30' };
jest.mock('@/platform/installedVersion/installedVersion', () => ({
  getInstalledVersion: () => mockInstalled,
}));

const get = jest.spyOn(apiClient, 'get');
const refused = () => new ApiError(426, { code: 'CLIENT_UPDATE_REQUIRED' });

test.each([
  ['1.2', '1.2.0', 0],
  ['1.10.0', '1.9.9', 1],
  ['2.0.0-beta', '2.0.0', 0],
  ['1.0.0.1', '1.0.0.9', 0],
  ['0.9', '1', -1],
])('%s against %s: %s', (a, b, order) => expect(compareSemver(a, b)).toBe(order));

test.each([
  [{ minimumVersion: '1.4.0', minimumBuildNumber: 31, latestVersion: '1.4.0' }, 'force'],
  [{ minimumVersion: '1.3.9', latestVersion: '1.4.0', latestBuildNumber: 35 }, 'soft'],
  [{ minimumVersion: '1.3.9', latestVersion: '1.4.0' }, 'idle'],
])('%j asks for: %s', (info, level) => expect(getUpdateLevel('1.4.0', 30, info)).toBe(level));

async function openApp() {
  const app = renderHook(useAppVersionCheck, { wrapper: AppVersionProvider });
  await act(async () => {});
  return app;
}

beforeEach(() => {
  get.mockReset();
  mockSession.token = null;
  mockInstalled.version = '1.4.0';
});

test('an update that was put off stays away after the next sign-in, a needed one does not', async () => {
  get.mockResolvedValue({
    latestVersion: '1.5.0',
    minimumVersion: '1.0.0',
    updateUrl: 'https://store.example',
  });
  const app = await openApp();
  expect(app.result.current).toMatchObject({ status: 'soft', storeUrl: 'https://store.example' });
  act(() => app.result.current.dismissSoft());

  mockSession.token = 'token';
  app.rerender({});
  await act(async () => {});
  expect(get).toHaveBeenCalledTimes(2);
  expect(app.result.current).toMatchObject({ status: 'idle', hasUpdate: true });

  get.mockResolvedValue({ latestVersion: '1.5.0', minimumVersion: '1.5.0' });
  await act(() => app.result.current.checkNow());
  expect(app.result.current).toMatchObject({ status: 'force', configError: true });
});

test('a refused request forces the update at once; the check brings the store’s page', async () => {
  get.mockRejectedValue(new ApiError(404, { code: 'APP_VERSION_NOT_CONFIGURED' }));
  const app = await openApp();
  expect(app.result.current).toMatchObject({ status: 'idle', configError: false });

  let answer = (_info: unknown) => {};
  get.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  act(() => app.result.current.reportClientUpdateRequired());
  expect(app.result.current).toMatchObject({ status: 'force', checking: true, storeUrl: '' });
  // By its numbers this version would be allowed.
  const info = { latestVersion: '1.0.0', minimumVersion: '1.0.0', updateUrl: 'https://store.example' };
  await act(async () => answer(info));
  expect(app.result.current).toMatchObject({
    status: 'force',
    checking: false,
    storeUrl: 'https://store.example',
  });
});

test('a refusal of the check itself starts no new one', async () => {
  get.mockResolvedValue(null);
  const app = await openApp();
  get.mockReset();
  get.mockImplementation(async () => {
    await Promise.resolve();
    app.result.current.reportClientUpdateRequired(); // as the API client does
    throw refused();
  });
  await act(() => app.result.current.checkNow());
  expect(get).toHaveBeenCalledTimes(1);
  expect(app.result.current).toMatchObject({ status: 'force', checking: false, configError: true });
});

test('without a version of its own the app asks only when it was refused', async () => {
  mockInstalled.version = null;
  const app = await openApp();
  expect(get).not.toHaveBeenCalled();
  get.mockResolvedValue({ latestVersion: '2.0.0', updateUrl: 'https://store.example' });
  await act(async () => app.result.current.reportClientUpdateRequired());
  expect(app.result.current).toMatchObject({ status: 'force', latestVersion: '2.0.0' });
});
