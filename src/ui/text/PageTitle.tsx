import type { StyleProp, TextStyle } from 'react-native';

import { useAppTheme } from '../theme/useAppTheme';
import { DISPLAY_NUMBER_MAX_FONT_SCALE, displayTypography } from './displayTypography';
import { Text } from './Text';

interface PageTitleProps {
  children: string;
  /** 2 below a bar that names the page. */
  level?: 1 | 2;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** The large title of a whole page. */
export function PageTitle({ children, level = 1, style, testID }: PageTitleProps) {
  const { surface } = useAppTheme();
  return (
    <Text
      testID={testID}
      accessibilityRole="header"
      aria-level={level}
      maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
      style={[displayTypography.page, { color: surface.text }, style]}
    >
      {children}
    </Text>
  );
}
