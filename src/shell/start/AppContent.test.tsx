import { act, render, screen } from '@testing-library/react-native';

import { apiClient } from '@/services/apiClient';

import { AppContent } from './AppContent';

let mockUpdate = { status: 'idle', storeUrl: '', changelog: { en: ['New words'], zh: ['新词'] } };
let mockCriticalPending = false;
const mockReport = jest.fn();

jest.mock('./NetworkIndicator', () => ({ NetworkIndicator: () => null }));
jest.mock('./RootNavigator', () => ({ RootNavigator: () => null }));
jest.mock('../appVersion/AppVersionProvider', () => ({
  useAppVersionCheck: () => ({ ...mockUpdate, reportClientUpdateRequired: mockReport }),
}));
jest.mock('../updates/useOTAUpdates', () => ({
  useOTAUpdates: () => ({ criticalPending: mockCriticalPending, restart: () => {} }),
}));
jest.mock('@/auth/privacy/CnPrivacyDialogs', () => {
  const { Text } = jest.requireActual('react-native');
  return { CnLaunchPrivacyDialog: (props: object) => <Text>{JSON.stringify(props)}</Text> };
});

test('one dialog at a time: the update, then the restart, then the privacy policy', async () => {
  mockCriticalPending = true;
  mockUpdate = { ...mockUpdate, status: 'force' };
  const { rerender } = render(<AppContent />);
  expect(screen.getByText('New words')).toBeTruthy();
  expect(screen.queryByTestId('ota-critical-dialog')).toBeNull();
  expect(screen.getByText('{"suspended":true}')).toBeTruthy();

  // An optional update that can't be had isn't offered.
  mockUpdate = { ...mockUpdate, status: 'soft' };
  await act(async () => rerender(<AppContent />));
  expect(screen.queryByText('New words')).toBeNull();
  expect(screen.getByTestId('ota-critical-dialog')).toBeTruthy();

  mockCriticalPending = false;
  await act(async () => rerender(<AppContent />));
  expect(screen.queryByTestId('ota-critical-dialog')).toBeNull();
  expect(screen.getByText('{"suspended":false}')).toBeTruthy();
});

test('a request refused for the version of the app demands an update', async () => {
  const refusal = new Response(JSON.stringify({ code: 'CLIENT_UPDATE_REQUIRED' }), { status: 426 });
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(refusal);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  render(<AppContent />);
  await act(async () => {
    await apiClient.get('/api/messages').catch(() => {});
  });
  expect(mockReport).toHaveBeenCalled();
});
