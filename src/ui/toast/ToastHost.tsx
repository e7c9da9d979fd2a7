import { use, useEffect, useId, useSyncExternalStore } from 'react';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { getToast, subscribeToast } from '@/stores/toastStore';

import { useKeyboardBottomInset } from '../layout/keyboardInsets';
import { WIDE_CONTENT_MAX_WIDTH } from '../layout/layoutConstants';
import { highestScopedAnchor, highestScreenAnchor, useAnchorStore } from './anchorStore';
import { addHost, useHostStack } from './hostStack';
import { ToastAnchorScopeContext } from './toastAnchors';
import { toastBottom } from './toastPlacement';
import { ToastView } from './ToastView';

/** Draws the toast inside an open modal, sheet or dialog, above its scrim. Mount it only while that is visible. */
export function ToastHost({ anchored = false }: { anchored?: boolean }) {
  const id = useId();
  useEffect(() => addHost(id), [id]);
  const isTopmost = useHostStack((hosts) => hosts.at(-1) === id);

  const toast = useSyncExternalStore(subscribeToast, getToast, getToast);
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardBottomInset();
  const anchorScope = use(ToastAnchorScopeContext);
  const anchor = useAnchorStore((state) => {
    if (!anchored) return 0;
    return anchorScope ? highestScopedAnchor(state, anchorScope.scope) : highestScreenAnchor(state);
  });

  if (!toast || !isTopmost) return null;
  const bottom = toastBottom({
    bottomInset: insets.bottom,
    anchor,
    aboveBottomTabBar: false,
    keyboardBottom: keyboard.inset,
  });
  const frame = { left: insets.left, right: insets.right, maxWidth: WIDE_CONTENT_MAX_WIDTH };
  return <ToastView key={toast.id} toast={toast} bottom={bottom} frame={frame} />;
}
