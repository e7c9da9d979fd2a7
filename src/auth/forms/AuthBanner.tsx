import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface AuthBannerProps {
  tone: 'danger' | 'success';
  message: string;
  hint?: string;
  /** Notices always are. */
  centered?: boolean;
  testID?: string;
}

export function AuthBanner({ tone, message, hint, centered = false, testID }: AuthBannerProps) {
  const { surface, isDark } = useAppTheme();
  const danger = tone === 'danger';
  const color = danger ? surface.dangerText : surface.successText;
  const [onDark, onLight] = danger ? [0.45, 0.3] : [0.3, 0.2];
  return (
    <View
      testID={testID}
      // Said by screen readers as soon as it shows.
      role={danger ? 'alert' : 'status'}
      style={{
        marginBottom: 16,
        paddingHorizontal: 16,
        paddingVertical: 12,
        borderRadius: 12,
        borderWidth: 1,
        borderColor: hexToRgba(color, isDark ? onDark : onLight),
        backgroundColor: danger ? surface.dangerBackground : surface.successBackground,
      }}
    >
      <Text
        style={{
          fontSize: 14,
          lineHeight: 20,
          fontWeight: danger ? '400' : '500',
          textAlign: danger && !centered ? 'left' : 'center',
          color,
        }}
      >
        {message}
      </Text>
      {hint && (
        <Text
          style={{ marginTop: 2, fontSize: 12, lineHeight: 17, textAlign: 'center', opacity: 0.75, color }}
        >
          {hint}
        </Text>
      )}
    </View>
  );
}
