import { View } from 'react-native';

import { getPosLabel } from '@/features/words/senseLabels';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearnSense } from '../../session/types';
import { getTranslation } from './getTranslation';

/** Stands for a meaning that the learner is still to guess. */
export function MeaningMaskBar({ width = 120 }: { width?: number }) {
  const { surface } = useAppTheme();
  return <View style={{ width, height: 12, borderRadius: 6, backgroundColor: surface.pressedBackground }} />;
}

interface SensesRevealButtonProps {
  count: number;
  onPress: () => void;
}

export function SensesRevealButton({ count, onPress }: SensesRevealButtonProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID="study-reveal-senses"
      accessibilityLabel={t('learn.tapToRevealSenses')}
      onPress={onPress}
      style={({ pressed }) => ({
        gap: 14,
        padding: 16,
        borderRadius: borderRadius.card,
        backgroundColor: pressed ? surface.pressedBackground : surface.muted,
      })}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <VelmarionIcon name="visibility" size={18} color={surface.mutedText} accessibilityLabel="" />
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.mutedText }}>
          {t('learn.tapToRevealSenses')}
        </Text>
      </View>
      {Array.from({ length: count }, (_, index) => (
        <MeaningMaskBar key={index} width={index % 2 === 0 ? 180 : 132} />
      ))}
    </BareButton>
  );
}

interface SenseListProps {
  senses: LearnSense[];
  /** The meaning that is taught. */
  senseKey?: string | null;
}

export function SenseList({ senses, senseKey }: SenseListProps) {
  const { surface } = useAppTheme();
  const language = useLocaleStore((state) => state.locale);
  return (
    <View testID="study-senses" style={{ gap: 12 }}>
      {senses.map(({ id, pos, translations }, index) => {
        const isTaught = id === senseKey;
        const label = getPosLabel(pos);
        return (
          <View key={id} style={{ flexDirection: 'row', alignItems: 'baseline', gap: 10 }}>
            <Text
              style={{
                minWidth: 18,
                fontFamily: DISPLAY_FONT_FAMILY.regular,
                fontSize: 20,
                fontVariant: ['tabular-nums'],
                color: surface.mutedForeground,
              }}
            >
              {index + 1}
            </Text>
            {label && <StatusBadge label={label} />}
            <Text
              style={{
                flex: 1,
                fontSize: isTaught ? 20 : 16,
                lineHeight: isTaught ? 28 : 24,
                fontWeight: isTaught ? '600' : '400',
                color: surface.text,
              }}
            >
              {getTranslation(translations, language)}
            </Text>
          </View>
        );
      })}
    </View>
  );
}
