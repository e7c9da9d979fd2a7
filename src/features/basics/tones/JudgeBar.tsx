import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Pill } from './Pill';

/** Tells live syllables from dead ones. */
export function JudgeBar() {
  const { t } = useTranslation('basics');
  return (
    <View testID="basics-judge" style={{ gap: 8 }}>
      <Judge
        heading={t('toneRules.hasFinal')}
        live={t('toneRules.finalC1')}
        dead={t('toneRules.finalOther')}
      />
      <Judge
        heading={t('toneRules.noFinal')}
        live={t('toneRules.longSpecial')}
        dead={t('toneRules.shortVowel')}
      />
    </View>
  );
}

interface JudgeProps {
  heading: string;
  /** What makes the syllable live. */
  live: string;
  dead: string;
}

function Judge({ heading, live, dead }: JudgeProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        gap: 8,
        paddingHorizontal: 14,
        paddingVertical: 12,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{heading}</Text>
      <JudgeRow condition={live} label={t('toneRules.live')} ink={false} />
      <JudgeRow condition={dead} label={t('toneRules.dead')} ink />
    </View>
  );
}

function JudgeRow({ condition, label, ink }: { condition: string; label: string; ink: boolean }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, color: surface.text }}>{condition}</Text>
      <Pill label={label} ink={ink} plainBackground={surface.cardBackground} />
    </View>
  );
}
