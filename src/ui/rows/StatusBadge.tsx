import { View } from 'react-native';

import { Text } from '../text/Text';
import { hexToRgba } from '../theme/strictColors';
import { useAppTheme, type SurfaceTokens } from '../theme/useAppTheme';

interface BadgeLook {
  /** For badges on a fill in the text colour. */
  inverted?: boolean;
  /** The strongest look, as for unread messages. */
  filled?: boolean;
  surface?: 'muted' | 'card';
}

interface StatusBadgeProps extends BadgeLook {
  label: string;
  testID?: string;
}

const MIN_SIZE = 20;

function badgeFill({ filled, inverted, surface }: BadgeLook, tokens: SurfaceTokens): string {
  if (filled) return tokens.text;
  if (inverted) return hexToRgba(tokens.appBackground, 0.15);
  return surface === 'card' ? tokens.cardBackground : tokens.muted;
}

/** The small pill beside titles and counts. */
export function StatusBadge({ label, testID, ...look }: StatusBadgeProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{
        minWidth: MIN_SIZE,
        minHeight: MIN_SIZE,
        flexShrink: 0,
        paddingHorizontal: 6,
        borderRadius: 999,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: badgeFill(look, surface),
      }}
    >
      <Text
        style={{
          fontSize: 11,
          fontWeight: '600',
          letterSpacing: 0.5,
          fontVariant: ['tabular-nums'],
          color: look.filled || look.inverted ? surface.appBackground : surface.text,
        }}
      >
        {label}
      </Text>
    </View>
  );
}

export function formatUnreadCount(count: number): string {
  return count > 99 ? '99+' : String(count);
}
