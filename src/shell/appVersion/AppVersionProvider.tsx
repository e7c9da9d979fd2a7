import { createContext, type ReactNode, use } from 'react';

import { type AppVersionCheckState, useVersionCheckState } from './useVersionCheckState';

const AppVersionContext = createContext<AppVersionCheckState | null>(null);

/** Holds the app's one answer to whether it needs an update. */
export function AppVersionProvider({ children }: { children: ReactNode }) {
  return <AppVersionContext value={useVersionCheckState()}>{children}</AppVersionContext>;
}

export function useAppVersionCheck(): AppVersionCheckState {
  const state = use(AppVersionContext);
  if (!state) throw new Error('useAppVersionCheck 必须在 AppVersionProvider 内使用');
  return state;
}
