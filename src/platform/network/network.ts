import {
  addNetworkStateListener,
  getNetworkStateAsync,
  type NetworkState,
  NetworkStateType,
} from 'expo-network';
import { useEffect, useState } from 'react';

/** The connection's type as the platform names it, or null when it can't tell. */
export async function getNetworkType(): Promise<string | null> {
  const { type } = await getNetworkStateAsync();
  return !type || type === NetworkStateType.UNKNOWN ? null : type;
}

/** Whether the device is connected. Until the first report, and when a report doesn't say, it counts as connected. */
export function useConnectivitySource(): boolean {
  const [connected, setConnected] = useState(true);
  useEffect(() => {
    let isKnown = false;
    const report = ({ isConnected }: NetworkState) => {
      isKnown = true;
      setConnected(isConnected ?? true);
    };
    const subscription = addNetworkStateListener(report);
    // Android tells of changes alone, and so of nothing when the app starts without a connection.
    getNetworkStateAsync().then(
      (state) => isKnown || report(state),
      () => {},
    );
    return () => subscription.remove();
  }, []);
  return connected;
}
