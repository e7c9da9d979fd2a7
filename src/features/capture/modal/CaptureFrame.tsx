import type { ReactNode } from 'react';
import { View } from 'react-native';

import { PASS_THROUGH } from '@/platform/passThrough';
import { SafeAreaFrameContext, useSafeAreaFrame } from '@/platform/safeArea/safeArea';
import { PanelContentArea } from '@/ui/layout/contentColumns';
import { LayoutSizeContext } from '@/ui/layout/windowTiers';
import { CAMERA_COLORS } from '@/ui/theme/palette';
import { ToastHost } from '@/ui/toast/ToastHost';

/** From here on a window is high enough for the camera to fill it. */
const TALL = 1.3;
/** A little slimmer than a phone, or the hint would cover the top of the stamp. */
const FRAME_RATIO = 0.54;
/** Its controls need that much, also while a phone lies on its side. */
const LEAST_WIDTH = 440;

interface Size {
  width: number;
  height: number;
}

/** In a wide window a stamp as wide as the viewfinder would run off the screen: the camera gets a phone's shape. */
function captureFrameSize({ width, height }: Size): Size {
  if (height >= TALL * width) return { width, height };
  return { width: Math.min(width, Math.max(height * FRAME_RATIO, LEAST_WIDTH)), height };
}

/** The room of the camera. What stands in it measures itself by `useSafeAreaFrame`. */
export function CaptureFrame({
  fillsWindow = false,
  children,
}: {
  fillsWindow?: boolean;
  children: ReactNode;
}) {
  const window = useSafeAreaFrame();
  const { width, height } = fillsWindow ? window : captureFrameSize(window);
  return (
    <View style={{ flex: 1, alignItems: 'center', backgroundColor: CAMERA_COLORS.black }}>
      <View style={{ flex: 1, width }}>
        <SafeAreaFrameContext value={{ x: 0, y: 0, width, height }}>
          <LayoutSizeContext value={{ width, height }}>
            <PanelContentArea width={width}>{children}</PanelContentArea>
          </LayoutSizeContext>
        </SafeAreaFrameContext>
      </View>
    </View>
  );
}

/** Toasts no wider than the camera, and above all that opens over it. */
export function CaptureToasts() {
  const window = useSafeAreaFrame();
  const { width } = captureFrameSize(window);
  return (
    <View
      style={[
        PASS_THROUGH,
        {
          position: 'absolute',
          top: 0,
          bottom: 0,
          left: (window.width - width) / 2,
          width,
          zIndex: 80,
        },
      ]}
    >
      <ToastHost anchored />
    </View>
  );
}
