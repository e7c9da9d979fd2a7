import type { ComponentProps, ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { ButtonHugLabelContext } from '../buttons/PrimaryButton';
import { useFooterSlotHeight } from '../layout/contentSize';
import { WIDE_FOOTER_ACTION_WIDTH, WIDE_FOOTER_PADDING_X } from '../layout/layoutConstants';
import { partTestID } from '../layout/testIds';
import { borderRadius } from '../surfaces/appCardStyle';
import { TonalSurface } from '../surfaces/TonalSurface';
import type { TonalKey } from '../theme/tonal';
import { useAppTheme } from '../theme/useAppTheme';
import { useToastBottomAnchor } from '../toast/toastAnchors';
import { useWideFooterRowStyle } from './questionColumn';

interface WideFooterRowProps {
  /** "bar" for a plain bar, else the tint of the surface. */
  tone: 'bar' | TonalKey;
  paddingBottom: number;
  /** Of the outer box; may hold animated values. */
  style?: ComponentProps<typeof Animated.View>['style'];
  rowStyle?: StyleProp<ViewStyle>;
  testID?: string;
  rowTestID?: string;
  children?: ReactNode;
}

/** A bar along the bottom of a wide window, whose content stands in the question column. Toasts show above it. */
export function WideFooterRow({
  tone,
  paddingBottom,
  style,
  rowStyle,
  testID,
  rowTestID,
  children,
}: WideFooterRowProps) {
  const { surface } = useAppTheme();
  const onLayout = useToastBottomAnchor();
  const columnStyle = useWideFooterRowStyle();
  const slotHeight = useFooterSlotHeight();
  const row = (
    <View testID={rowTestID} style={[columnStyle, rowStyle]}>
      {children}
    </View>
  );
  const padding = { paddingHorizontal: WIDE_FOOTER_PADDING_X, paddingBottom };

  if (tone === 'bar') {
    const bar = {
      ...padding,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: surface.border,
      backgroundColor: surface.appBackground,
    };
    return (
      <Animated.View testID={testID} onLayout={onLayout} style={[style, bar]}>
        {row}
      </Animated.View>
    );
  }
  return (
    <Animated.View testID={testID} onLayout={onLayout} style={style}>
      <TonalSurface
        tonal={tone}
        testID={partTestID(testID, '-surface')}
        style={{
          ...padding,
          minHeight: slotHeight + paddingBottom + StyleSheet.hairlineWidth,
          justifyContent: 'center',
          borderRadius: 0,
          borderTopLeftRadius: borderRadius.xl,
          borderTopRightRadius: borderRadius.xl,
        }}
      >
        {row}
      </TonalSurface>
    </Animated.View>
  );
}

interface WideFooterProps {
  testID?: string;
  /** Makes the bar span what the page's scroll view spans. */
  spanStyle?: StyleProp<ViewStyle>;
  primaryAction?: ReactNode;
  secondaryActions?: ReactNode;
}

/** A page's actions on wide windows: the secondary ones at the start, the primary one at the end. */
export function WideFooter({ testID, spanStyle, primaryAction, secondaryActions }: WideFooterProps) {
  const insets = useSafeAreaInsets();
  const height = useFooterSlotHeight();
  return (
    <WideFooterRow
      tone="bar"
      testID={testID}
      rowTestID={partTestID(testID, '-row')}
      style={spanStyle}
      rowStyle={{ flexDirection: 'row', alignItems: 'center', height, gap: 16 }}
      paddingBottom={Math.max(insets.bottom, 16)}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>{secondaryActions}</View>
      <View style={{ flexDirection: 'row', flexShrink: 1, marginLeft: 'auto' }}>
        <View testID={partTestID(testID, '-primary-slot')} style={{ minWidth: WIDE_FOOTER_ACTION_WIDTH }}>
          <ButtonHugLabelContext value={true}>{primaryAction}</ButtonHugLabelContext>
        </View>
      </View>
    </WideFooterRow>
  );
}
