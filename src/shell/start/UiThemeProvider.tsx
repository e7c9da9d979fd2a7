import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ScopedTheme } from 'uniwind';

import { AppDialogHost } from '@/ui/dialog/AppDialogHost';

interface UiThemeProviderProps {
  mode?: 'light' | 'dark';
  children?: ReactNode;
}

/** Gives the utility classes inside the colours of the theme on show, and the app's alerts a place. */
export function UiThemeProvider({ mode = 'light', children }: UiThemeProviderProps) {
  return (
    <ScopedTheme theme={mode}>
      <View style={{ flex: 1 }}>
        {children}
        <AppDialogHost />
      </View>
    </ScopedTheme>
  );
}
