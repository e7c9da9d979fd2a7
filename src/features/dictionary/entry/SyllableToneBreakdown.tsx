import { useState } from 'react';
import { View } from 'react-native';

import { CONSONANT_CLASS_COLOR_KEY, CONSONANT_CLASS_TONALS } from '@/features/words/consonantClassColors';
import type { ToneBreakdownSyllable } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { THAI_TONE_COLORS } from '@/ui/theme/thaiColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { explainSyllableTone } from './toneExplanation';

/** A word's syllables with their tones. The chosen one is explained. */
export function SyllableToneBreakdown({ breakdown }: { breakdown: ToneBreakdownSyllable[] }) {
  const { t } = useTranslation('dictionary', { keyPrefix: 'toneBreakdown' });
  const { surface } = useAppTheme();
  const [chosen, setChosen] = useState(0);
  const selected = Math.min(chosen, breakdown.length - 1);
  const syllable = breakdown[selected];
  return (
    <View testID="syllable-tone-breakdown" style={{ gap: 8, marginBottom: 12 }}>
      <View accessibilityLabel={t('title')} style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 4 }}>
        {breakdown.map((item, index) => (
          <SyllableCell
            key={`${index}-${item.thai}`}
            syllable={item}
            index={index}
            isSelected={index === selected}
            onPress={() => setChosen(index)}
          />
        ))}
      </View>
      <ThaiRNText
        testID="tone-breakdown-explanation"
        accessibilityLiveRegion="polite"
        style={{ marginLeft: -3, fontSize: 14, color: surface.mutedText }}
      >
        {`${syllable.thai} · ${explainSyllableTone(syllable, t)}`}
      </ThaiRNText>
    </View>
  );
}

interface SyllableCellProps {
  syllable: ToneBreakdownSyllable;
  index: number;
  isSelected: boolean;
  onPress: () => void;
}

function SyllableCell({ syllable, index, isSelected, onPress }: SyllableCellProps) {
  const { t } = useTranslation('dictionary', { keyPrefix: 'toneBreakdown' });
  const { surface, isDark, resolvedTheme } = useAppTheme();
  const { thai, ipa, tone, consonantClass, syllableType } = syllable;
  const toneColor = THAI_TONE_COLORS[tone];
  const classColors = CONSONANT_CLASS_TONALS[CONSONANT_CLASS_COLOR_KEY[consonantClass]][resolvedTheme];
  return (
    <BareButton
      testID={`tone-breakdown-syllable-${index}`}
      {...chosenProps(isSelected)}
      onPress={onPress}
      style={{
        minWidth: 56,
        minHeight: 44,
        alignItems: 'center',
        paddingHorizontal: 10,
        paddingVertical: 8,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: isSelected ? surface.text : 'transparent',
        backgroundColor: surface.muted,
      }}
    >
      <Text style={{ fontSize: 12, fontWeight: '500', color: isDark ? toneColor.darkHex : toneColor.hex }}>
        {t(`tone.${tone}`)}
      </Text>
      <ThaiRNText style={{ fontSize: 24, color: surface.text }}>{thai}</ThaiRNText>
      <IpaText fontSize={12} color={surface.mutedText}>
        {ipa}
      </IpaText>
      <View style={{ flexDirection: 'row', gap: 4, marginTop: 6 }}>
        <View
          testID={`tone-breakdown-class-${index}`}
          style={{
            minWidth: 20,
            minHeight: 20,
            alignItems: 'center',
            justifyContent: 'center',
            paddingHorizontal: 6,
            borderRadius: 999,
            backgroundColor: classColors.container,
          }}
        >
          <Text style={{ fontSize: 11, fontWeight: '600', letterSpacing: 0.5, color: classColors.on }}>
            {consonantClass}
          </Text>
        </View>
        {syllableType && (
          <StatusBadge
            testID={`tone-breakdown-type-${index}`}
            surface="card"
            filled={syllableType === 'live'}
            label={t(`syllableType.${syllableType}`)}
          />
        )}
      </View>
    </BareButton>
  );
}
