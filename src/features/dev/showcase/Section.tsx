import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { PanelContentArea } from '@/ui/layout/contentColumns';
import { LayoutSizeContext } from '@/ui/layout/windowTiers';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 12 }}>
      <Text accessibilityRole="header" style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/** Side by side, as many as fit. */
export function Samples({ children }: { children: ReactNode }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>{children}</View>
  );
}

/** A small screen of its own, for what fills a whole page. */
export function PageFrame({ height, children }: { height: number; children: ReactNode }) {
  const { surface } = useAppTheme();
  const [width, setWidth] = useState(0);
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{
        height,
        overflow: 'hidden',
        borderRadius: 24,
        borderWidth: 1,
        borderColor: surface.border,
        backgroundColor: surface.appBackground,
      }}
    >
      {width > 0 && (
        <LayoutSizeContext value={{ width, height }}>
          <PanelContentArea width={width}>{children}</PanelContentArea>
        </LayoutSizeContext>
      )}
    </View>
  );
}
