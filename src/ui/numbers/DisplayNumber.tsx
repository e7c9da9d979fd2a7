import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';

import { DISPLAY_NUMBER_MAX_FONT_SCALE, displayTypography } from '../text/displayTypography';
import { useAppTheme } from '../theme/useAppTheme';

export { DISPLAY_NUMBER_MAX_FONT_SCALE } from '../text/displayTypography';

export type DisplayNumberSize = 'title' | 'sm' | 'md' | 'lg';

const UNIT_FONT_SIZE: Record<DisplayNumberSize, number> = { title: 14, sm: 20, md: 22, lg: 22 };

export interface DisplayNumberProps {
  value: number | string;
  size: DisplayNumberSize;
  color?: string;
  unit?: string;
  percent?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** A large figure with an optional small percent sign and unit. */
export function DisplayNumber({ value, size, color, unit, percent, testID, style }: DisplayNumberProps) {
  const { surface } = useAppTheme();
  const ink = color ?? surface.text;
  const typography = displayTypography[size];
  const { fontFamily, fontWeight } = typography;
  const part = (text: string | number, textStyle: TextStyle) => (
    <Text maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE} style={[textStyle, { color: ink }]}>
      {text}
    </Text>
  );
  return (
    <View testID={testID} style={[{ flexDirection: 'row', alignItems: 'baseline' }, style]}>
      {part(value, { ...typography, fontVariant: ['tabular-nums'] })}
      {percent &&
        part('%', {
          fontFamily,
          fontWeight,
          fontSize: Math.round(typography.fontSize / 3),
          alignSelf: 'flex-start',
        })}
      {!!unit &&
        part(unit, {
          fontSize: UNIT_FONT_SIZE[size],
          fontWeight: '500',
          marginLeft: size === 'title' ? 2 : 4,
        })}
    </View>
  );
}
