import { View } from 'react-native';

import { toneColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { spokenSyllablesOf, transcriptionOf } from './questionFields';
import { toneOptionOf } from './toneOptions';
import type { SyllableQuestion } from './types';

/** Below an answered word: how it is read, and its tones. */
export function SlicerResult({ question, isCorrect }: { question: SyllableQuestion; isCorrect: boolean }) {
  const { surface } = useAppTheme();
  const syllables = spokenSyllablesOf(question) ?? question.thai_segments ?? [];
  return (
    <View testID="syllable-result" style={{ gap: 12, alignItems: 'center' }}>
      <IpaText fontSize={20} color={isCorrect ? surface.successText : surface.dangerText}>
        {`${isCorrect ? '✓' : '✗'} ${transcriptionOf(question) ?? ''}`}
      </IpaText>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 }}>
        {question.tone_answer.map((tone, index) => (
          <ToneChip key={index} syllable={syllables[index] ?? ''} tone={tone} />
        ))}
      </View>
    </View>
  );
}

function ToneChip({ syllable, tone }: { syllable: string; tone: string }) {
  const { t } = useTranslation('training');
  const { surface, isDark } = useAppTheme();
  const option = toneOptionOf(tone);
  const color = option && toneColor(option.key, isDark);
  return (
    <View
      style={{
        paddingHorizontal: 12,
        paddingVertical: 4,
        borderRadius: 999,
        backgroundColor: color ? hexToRgba(color, 0.12) : surface.muted,
      }}
    >
      <ThaiRNText style={{ fontSize: 15, fontWeight: '600', color: color ?? surface.mutedText }}>
        {option ? `${syllable} ${option.symbol} ${t(`toneLabels.${option.key}`)}` : syllable}
      </ThaiRNText>
    </View>
  );
}
