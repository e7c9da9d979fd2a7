import { Pressable } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useHoverLayer } from '@/ui/surfaces/useHoverLayer';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function ReportButton({ onPress, testID }: { onPress: () => void; testID: string }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const hover = useHoverLayer();
  return (
    <Pressable
      {...hover.props}
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={t('report.ariaLabel')}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [
        {
          width: 44,
          height: 44,
          borderRadius: 22,
          flexShrink: 0,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: pressed ? surface.pressedBackground : 'transparent',
        },
        hover.style,
      ]}
    >
      <VelmarionIcon name="flag" size={20} color={surface.mutedText} />
    </Pressable>
  );
}
