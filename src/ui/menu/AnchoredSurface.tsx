import { useEffectEvent, useLayoutEffect, useState, type ReactNode, type RefObject } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';

import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { partTestID } from '../layout/testIds';
import { type Size, useMeasuredSize } from '../layout/useMeasuredSize';
import { useWindowSize } from '../layout/windowTiers';
import { appCardStyle } from '../surfaces/appCardStyle';
import { ModalBackdrop } from '../surfaces/ModalBackdrop';
import { useAfterClosing } from '../surfaces/useAfterClosing';
import { useAppTheme } from '../theme/useAppTheme';
import { computeMenuPosition, MENU_SCREEN_MARGIN, type Rect } from './menuPosition';

const ANCHOR_GAP = 4;
const PANEL_RADIUS = 16;
const DISMISS_DELAY_MS = 300;

/** A view, or a point of the window, as of a touch. */
export type MenuAnchor = { ref: RefObject<View | null> } | { x: number; y: number };

export interface AnchoredPanelProps {
  onLayout: (event: LayoutChangeEvent) => void;
  pointerEvents: 'auto' | 'none';
  style: StyleProp<ViewStyle>;
}

export interface AnchoredSurfaceProps {
  visible: boolean;
  onClose: () => void;
  anchor: MenuAnchor;
  placement?: 'bottom-end' | 'bottom-start';
  /** Comes once the surface is gone, for what opens another one. */
  onDismissed?: () => void;
  testID?: string;
  /** The layer is a modal window on every platform, so these two ask for what they already get. */
  inModal?: boolean;
  webEscape?: boolean;
  /** Keeps the panel below its anchor, however little room there is. */
  fitBelowAnchor?: boolean;
  children: (panel: AnchoredPanelProps) => ReactNode;
}

/** A panel beside a view or a touch; a tap outside or the system's "back" closes it. */
export function AnchoredSurface({ visible, onDismissed, ...surface }: AnchoredSurfaceProps) {
  useAfterClosing(visible, DISMISS_DELAY_MS, onDismissed);
  // Mounted anew each time, so that nothing of the last placement is left.
  return visible ? <OpenSurface {...surface} /> : null;
}

/** Null until the view has been measured. */
function useAnchorRect(anchor: MenuAnchor, { width, height }: Size): Rect | null {
  const [measured, setMeasured] = useState<Rect | null>(null);
  const measure = useEffectEvent(() => {
    if (!('ref' in anchor)) return;
    if (!anchor.ref.current) throw new Error('AnchoredMenu: anchor.ref 未挂载');
    anchor.ref.current.measureInWindow((x, y, w, h) => setMeasured({ x, y, width: w, height: h }));
  });
  useLayoutEffect(() => measure(), [width, height]);
  return 'ref' in anchor ? measured : { x: anchor.x, y: anchor.y, width: 0, height: 0 };
}

function OpenSurface({
  onClose,
  anchor,
  placement = 'bottom-end',
  testID,
  fitBelowAnchor = false,
  children,
}: Omit<AnchoredSurfaceProps, 'visible' | 'onDismissed'>) {
  const { surface, isDark } = useAppTheme();
  const window = useWindowSize();
  const insets = useSafeAreaInsets();
  const rect = useAnchorRect(anchor, window);
  const { size: panel, onLayout } = useMeasuredSize();

  const isPoint = !('ref' in anchor);
  const align = isPoint || placement === 'bottom-start' ? 'start' : 'end';
  const gap = isPoint ? 0 : ANCHOR_GAP;
  const position = rect && panel && computeMenuPosition({ anchor: rect, panel, align, gap, window, insets });
  const maxHeight =
    fitBelowAnchor && rect
      ? window.height - insets.bottom - MENU_SCREEN_MARGIN - (rect.y + rect.height + ANCHOR_GAP)
      : window.height - insets.top - insets.bottom - 2 * MENU_SCREEN_MARGIN;

  return (
    <ModalWindow onRequestClose={onClose}>
      <View testID={partTestID(testID, '-root')} style={[StyleSheet.absoluteFill, PASS_THROUGH]}>
        {children({
          onLayout,
          pointerEvents: position ? 'auto' : 'none',
          style: [
            appCardStyle(surface, isDark, 'elevated', PANEL_RADIUS),
            {
              position: 'absolute',
              zIndex: 1,
              left: position?.left ?? 0,
              top: position?.top ?? 0,
              maxWidth: window.width - insets.left - insets.right - 2 * MENU_SCREEN_MARGIN,
              maxHeight,
              opacity: position ? 1 : 0,
              outlineWidth: 0,
            },
          ],
        })}
        {/* Behind the panel, yet after it: the keyboard's focus goes to the panel first. */}
        <ModalBackdrop
          testID={partTestID(testID, '-backdrop')}
          aria-hidden
          focusable={false}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, { zIndex: 0, cursor: 'auto' }]}
        />
      </View>
    </ModalWindow>
  );
}
