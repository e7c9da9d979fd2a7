import { type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { useFocusInside } from '@/platform/focusInside/useFocusInside';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaFrame, useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { tabGlassHeaderContentInsetTop } from '@/ui/header/glassHeader';
import { useSheetPanelStyle, useSheetSafeAreaSides } from '@/ui/sheet/sheetLayout';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface LensSheetProps {
  closeLabel: string;
  onClose: () => void;
  /** Beside the grabber. */
  corner?: ReactNode;
  backdropTestID: string;
  testID: string;
  children: ReactNode;
}

/** A sheet over a photo, inside the photo's own frame. The photo's header stays in sight. */
export function LensSheet({ closeLabel, onClose, corner, backdropTestID, testID, children }: LensSheetProps) {
  const panel = useRef<View>(null);
  useFocusInside(panel);
  useBackHandler(true, onClose);
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const frame = useSafeAreaFrame();
  const sides = useSheetSafeAreaSides();
  const panelStyle = useSheetPanelStyle();
  return (
    <View testID={testID} style={[StyleSheet.absoluteFill, { zIndex: 50, justifyContent: 'flex-end' }]}>
      <Pressable
        testID={backdropTestID}
        accessibilityRole="button"
        accessibilityLabel={closeLabel}
        onPress={onClose}
        style={[StyleSheet.absoluteFill, { backgroundColor: surface.overlayBackground, cursor: 'auto' }]}
      />
      <View
        ref={panel}
        style={[
          PASS_THROUGH,
          {
            flexShrink: 1,
            maxHeight: frame.height - tabGlassHeaderContentInsetTop(insets.top),
            marginLeft: sides.frame.left,
            marginRight: sides.frame.right,
          },
        ]}
      >
        <View
          style={[
            {
              flexShrink: 1,
              paddingLeft: 20 + sides.content.left,
              paddingRight: 20 + sides.content.right,
              paddingBottom: 24 + insets.bottom,
              borderTopLeftRadius: borderRadius.sheet,
              borderTopRightRadius: borderRadius.sheet,
              backgroundColor: surface.cardBackground,
            },
            panelStyle,
          ]}
        >
          <View style={{ minHeight: 44, alignItems: 'center', justifyContent: 'center' }}>
            <View
              aria-hidden
              style={{ width: 32, height: 4, borderRadius: 999, backgroundColor: surface.border }}
            />
            <View style={{ position: 'absolute', right: 0 }}>{corner}</View>
          </View>
          {children}
        </View>
      </View>
    </View>
  );
}
