import { addNetworkStateListener, getNetworkStateAsync, NetworkStateType } from 'expo-network';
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
    const subscription = addNetworkStateListener((state) => setConnected(state.isConnected ?? true));
    return () => subscription.remove();
  }, []);
  return connected;
}
