import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ToneContour } from '../ToneContour';
import { MixedText } from '../widgets/MixedText';
import { classNote, steps } from './toneSteps';
import type { ThaiToneRow } from './types';

const CHIP = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 6,
  minHeight: 32,
  paddingHorizontal: 10,
  borderRadius: 999,
} as const;

/** From a syllable's letters to its tone. */
export function SyllableTone({ row, index }: { row: ThaiToneRow; index: number }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const note = classNote(row, t);
  return (
    <View
      testID={`basics-breakdown-syllable-${index}`}
      style={{ gap: 6, padding: 12, borderRadius: 16, borderWidth: 1, borderColor: surface.border }}
    >
      <ThaiRNText style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>{row.thai}</ThaiRNText>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 }}>
        {steps(row, t).map((step) => (
          <Fragment key={step}>
            <View style={{ ...CHIP, backgroundColor: surface.muted }}>
              <MixedText fontSize={14} color={surface.text}>
                {step}
              </MixedText>
            </View>
            <Text aria-hidden style={{ fontSize: 14, color: surface.mutedText }}>
              →
            </Text>
          </Fragment>
        ))}
        <View testID={`basics-breakdown-tone-${index}`} style={{ ...CHIP, backgroundColor: surface.text }}>
          <Text style={{ fontSize: 14, fontWeight: '600', color: surface.appBackground }}>
            {t(`tones.${row.tone}`)}
          </Text>
          <ToneContour tone={row.tone} size={20} color={surface.appBackground} />
        </View>
      </View>
      {note !== null && (
        <MixedText fontSize={13} color={surface.mutedText}>
          {note}
        </MixedText>
      )}
    </View>
  );
}
