import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface InlineErrorBannerProps {
  message: string;
  icon?: VelmarionIconName;
  onRetry?: () => void;
  retryLabel?: string;
  retryDisabled?: boolean;
  retryTestID?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** A failure beside content that stays usable. */
export function InlineErrorBanner({
  message,
  icon,
  onRetry,
  retryLabel,
  retryDisabled = false,
  retryTestID,
  testID,
  style,
}: InlineErrorBannerProps) {
  const { surface } = useAppTheme();
  return (
    <View
      accessibilityRole="alert"
      accessibilityLiveRegion="assertive"
      testID={testID}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          minHeight: 44,
          paddingHorizontal: 16,
          paddingVertical: 12,
          borderRadius: 12,
          backgroundColor: surface.dangerBackground,
        },
        style,
      ]}
    >
      {icon && <VelmarionIcon name={icon} size={20} color={surface.dangerText} accessibilityLabel="" />}
      <Text style={{ flex: 1, fontSize: 14, fontWeight: '600', color: surface.dangerText }}>{message}</Text>
      {onRetry && (
        <Pressable
          accessibilityRole="button"
          testID={retryTestID}
          disabled={retryDisabled}
          onPress={() => onRetry()}
          style={{ minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' }}
        >
          <Text style={{ fontSize: 14, fontWeight: '700', color: surface.dangerText }}>{retryLabel}</Text>
        </Pressable>
      )}
    </View>
  );
}
