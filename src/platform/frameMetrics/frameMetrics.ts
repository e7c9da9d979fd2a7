/** Frame statistics from the app's own native module, which only Android builds carry. */
import { requireOptionalNativeModule } from 'expo';

import type { FrameSummary, NativeFrameMetrics } from './types';

const nativeModule = requireOptionalNativeModule<NativeFrameMetrics>('NativeFrameMetrics');

function present(): NativeFrameMetrics {
  if (!nativeModule) throw new Error('NativeFrameMetrics 原生模块只有 Android 实现');
  return nativeModule;
}

export const isAvailable = (): boolean => nativeModule !== null;
export const start = (): void => present().start();
export const stop = (): void => present().stop();
export const setRoute = (route: string): void => present().setRoute(route);
export const takeSummary = (): FrameSummary => present().takeSummary();
