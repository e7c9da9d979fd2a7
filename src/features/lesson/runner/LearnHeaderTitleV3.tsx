import { View } from 'react-native';

import { tabGlassHeaderCenterMaxWidth } from '@/ui/header/glassHeaderGeometry';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface LearnHeaderTitleProps {
  title: string;
  subtitle: string;
  /** The header's buttons on the right. */
  rightPillCount?: number;
  /** A header knows nothing of the page's column. */
  columnWidth: number;
}

export function LearnHeaderTitleV3({
  title,
  subtitle,
  rightPillCount = 2,
  columnWidth,
}: LearnHeaderTitleProps) {
  const { surface } = useAppTheme();
  const maxWidth = tabGlassHeaderCenterMaxWidth(columnWidth, { left: 1, right: rightPillCount });
  return (
    <View style={{ maxWidth, alignItems: 'center', gap: 2 }}>
      <Text
        numberOfLines={1}
        style={{ fontSize: 15, lineHeight: 18, fontWeight: '600', color: surface.text }}
      >
        {title}
      </Text>
      <Text numberOfLines={1} style={{ fontSize: 11, color: surface.mutedText }}>
        {subtitle}
      </Text>
    </View>
  );
}
