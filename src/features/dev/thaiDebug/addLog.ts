import type { LayoutChangeEvent } from 'react-native';

/** One line for the developers' console. */
export function addLog(message: string): void {
  console.log(`[thai-debug ${new Date().toLocaleTimeString()}] ${message}`);
}

export type AddLog = typeof addLog;

export const logHeight =
  (name: string) =>
  ({ nativeEvent }: LayoutChangeEvent) =>
    addLog(`${name} h=${nativeEvent.layout.height.toFixed(1)}`);
