import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { hasNode } from '../hasNode';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import {
  centerSideReserve,
  HEADER_MARGIN,
  HEADER_PADDING_BOTTOM,
  HEADER_PADDING_TOP,
  PILL_GAP,
  PILL_SIZE,
  TAB_GLASS_HEADER_MAX_FONT_SCALE,
} from './glassHeaderGeometry';
import { GlassSurface } from './GlassSurface';

export * from '../layout/contentSize';
export * from './glassHeaderGeometry';
export * from './stackHeaderOptions';
export { GlassSurface } from './GlassSurface';

const PILL_RADIUS = 22;
const CENTERED: ViewStyle = { alignItems: 'center', justifyContent: 'center' };
const ROUND_PILL: ViewStyle = { ...CENTERED, width: PILL_SIZE, height: PILL_SIZE };
const STRETCHING_PILL: ViewStyle = { ...CENTERED, minWidth: PILL_SIZE, height: PILL_SIZE };

interface TabGlassHeaderProps {
  title?: string;
  /** Takes the title's place. */
  center?: ReactNode;
  left?: ReactNode;
  right?: ReactNode;
  /** One pill each; wins over `right`. */
  rightItems?: ReactNode[];
  /** The centre pill is as wide as its room, not as its content. */
  centerFill?: boolean;
  /** Lies over the page, which scrolls below it. */
  floating?: boolean;
}

export function TabGlassHeader({
  title,
  center,
  left,
  right,
  rightItems,
  centerFill = false,
  floating = false,
}: TabGlassHeaderProps) {
  const insets = useSafeAreaInsets();
  const reserve = centerSideReserve({
    left: left ? 1 : 0,
    right: rightItems ? rightItems.length : right ? 1 : 0,
  });
  return (
    <View
      style={[
        PASS_THROUGH,
        {
          paddingTop: insets.top + HEADER_PADDING_TOP,
          paddingBottom: HEADER_PADDING_BOTTOM,
        },
        floating && { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 40 },
      ]}
    >
      <View
        style={[
          PASS_THROUGH,
          {
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
            height: PILL_SIZE,
            marginHorizontal: HEADER_MARGIN,
          },
        ]}
      >
        {left ? (
          <GlassSurface rounded={PILL_RADIUS} style={STRETCHING_PILL}>
            {left}
          </GlassSurface>
        ) : (
          <EmptyPill />
        )}
        <RightPills right={right} items={rightItems} />
      </View>
      {(hasNode(center) || !!title) && (
        <View
          style={[
            PASS_THROUGH,
            {
              position: 'absolute',
              top: insets.top + HEADER_PADDING_TOP,
              left: HEADER_MARGIN + reserve,
              right: HEADER_MARGIN + reserve,
              height: PILL_SIZE,
              justifyContent: 'center',
              alignItems: centerFill ? 'stretch' : 'center',
            },
          ]}
        >
          <View style={{ maxWidth: '100%' }}>
            <GlassSurface
              rounded={PILL_RADIUS}
              style={{ ...CENTERED, minHeight: PILL_SIZE, paddingHorizontal: hasNode(center) ? 12 : 22 }}
            >
              {hasNode(center) ? center : <HeaderTitle title={title!} />}
            </GlassSurface>
          </View>
        </View>
      )}
    </View>
  );
}

const EmptyPill = () => <View style={{ width: PILL_SIZE, height: PILL_SIZE, pointerEvents: 'none' }} />;

function RightPills({ right, items }: { right?: ReactNode; items?: ReactNode[] }) {
  if (items && items.length > 0) {
    return (
      <View style={{ flexDirection: 'row', flexShrink: 1, gap: PILL_GAP }}>
        {items.map((item, position) => (
          <GlassSurface key={position} rounded={PILL_RADIUS} style={{ ...STRETCHING_PILL, flexShrink: 1 }}>
            {item}
          </GlassSurface>
        ))}
      </View>
    );
  }
  if (!right) return <EmptyPill />;
  return (
    <GlassSurface rounded={PILL_RADIUS} style={ROUND_PILL}>
      {right}
    </GlassSurface>
  );
}

function HeaderTitle({ title }: { title: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      numberOfLines={1}
      maxFontSizeMultiplier={TAB_GLASS_HEADER_MAX_FONT_SCALE}
      style={{ fontSize: 17, fontWeight: '600', color: surface.text }}
    >
      {title}
    </Text>
  );
}
