import { act, renderHook } from '@testing-library/react-native';
import * as Network from 'expo-network';

import { useConnectivitySource } from './network';

jest.mock('expo-network', () => ({
  addNetworkStateListener: jest.fn(() => ({ remove: () => {} })),
  getNetworkStateAsync: jest.fn(),
}));
const network = jest.mocked(Network);

test('a start without a connection is seen though nothing changes, and a change counts more', async () => {
  network.getNetworkStateAsync.mockResolvedValue({ isConnected: false });
  const quiet = renderHook(useConnectivitySource);
  await act(async () => {});
  expect(quiet.result.current).toBe(false);

  const changed = renderHook(useConnectivitySource);
  await act(async () => network.addNetworkStateListener.mock.lastCall![0]({ isConnected: true }));
  expect(changed.result.current).toBe(true);
});
