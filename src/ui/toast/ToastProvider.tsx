import { type ReactNode, useSyncExternalStore } from 'react';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { getToast, subscribeToast } from '@/stores/toastStore';

import { useKeyboardBottomInset } from '../layout/keyboardInsets';
import { highestScreenAnchor, useAnchorStore } from './anchorStore';
import { useHostStack } from './hostStack';
import { useRootNavChrome } from './rootNavChrome';
import { toastBottom } from './toastPlacement';
import { ToastView } from './ToastView';

/** Around all screens: draws the toast above them while no modal does. */
export function ToastProvider({ children }: { children?: ReactNode }) {
  return (
    <>
      {children}
      <RootToast />
    </>
  );
}

function RootToast() {
  const toast = useSyncExternalStore(subscribeToast, getToast, getToast);
  const hasHost = useHostStack((hosts) => hosts.length > 0);
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardBottomInset();
  const anchor = useAnchorStore((state) => highestScreenAnchor(state));
  const { aboveBottomTabBar, sideNavWidth, columnWidth } = useRootNavChrome();

  if (!toast || hasHost) return null;
  const bottom = toastBottom({
    bottomInset: insets.bottom,
    anchor,
    aboveBottomTabBar,
    keyboardBottom: keyboard.inset,
  });
  const frame = { left: sideNavWidth + insets.left, right: insets.right, maxWidth: columnWidth };
  return <ToastView key={toast.id} toast={toast} bottom={bottom} frame={frame} />;
}
