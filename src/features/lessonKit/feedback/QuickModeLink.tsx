import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';

/** From now on, right answers get no feedback. */
export function QuickModeLink({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('training');
  const { on } = useTonal();
  const color = hexToRgba(on, ON_ALPHA.label);
  return (
    <BareButton
      onPress={onPress}
      style={{
        minHeight: 44,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 6,
      }}
    >
      <VelmarionIcon name="fast_forward" size={14} color={color} accessibilityLabel="" />
      <Text style={{ fontSize: 12, color }}>{t('stats.skipCorrectLabel')}</Text>
    </BareButton>
  );
}
