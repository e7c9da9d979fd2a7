import type { ReactNode } from 'react';
import { View } from 'react-native';

import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { ON_ALPHA, TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import type { TonalKey } from '@/ui/theme/tonal';

interface TodayModeSummaryProps {
  label: string;
  value: number | string;
  caption?: string;
  /** Read out in the place of the three. */
  summaryLabel: string;
}

interface TodayModeBlockProps extends TodayModeSummaryProps {
  tonal: TonalKey;
  testID?: string;
  /** Below the summary, such as the button that starts. */
  footer?: ReactNode;
}

/** One way to study today. Tiles in a row share its width. */
export function TodayModeBlock({ tonal, testID, footer, ...summary }: TodayModeBlockProps) {
  return (
    <TonalSurface
      tonal={tonal}
      testID={testID}
      style={{ flex: 1, minWidth: 0, minHeight: 160, gap: 12, padding: 12 }}
    >
      <TodayModeSummary {...summary} />
      {footer}
    </TonalSurface>
  );
}

export function TodayModeSummary({ label, value, caption, summaryLabel }: TodayModeSummaryProps) {
  const { on } = useTonal();
  return (
    <View accessible accessibilityLabel={summaryLabel} style={{ flexGrow: 1 }}>
      <Text style={{ fontSize: 14, fontWeight: '600', color: on }}>{label}</Text>
      <DisplayNumber value={value} size="sm" color={on} style={{ marginTop: 'auto', paddingTop: 12 }} />
      {!!caption && (
        <Text style={{ fontSize: 13, lineHeight: 18, color: hexToRgba(on, ON_ALPHA.secondary) }}>
          {caption}
        </Text>
      )}
    </View>
  );
}
