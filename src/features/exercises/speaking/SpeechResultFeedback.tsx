import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { isSpeechFailure, speechResultLine, type SpeechOutcome } from './speechScore';

interface SpeechResultFeedbackProps {
  result: SpeechOutcome;
  locale: LocaleV3;
}

/** How a recording was scored, inside the feedback to the answer. */
export function SpeechResultFeedback({ result, locale }: SpeechResultFeedbackProps) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  const texts = chromeV3(locale);
  const line = { fontSize: 14, lineHeight: 20, color: hexToRgba(on, ON_ALPHA.secondary) };
  if (isSpeechFailure(result)) {
    return (
      <Text testID="course-v3-speech-result-feedback" style={line}>
        {result.errorMessage ?? texts.evalUnavailable}
      </Text>
    );
  }
  return (
    <View testID="course-v3-speech-result-feedback" style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 8 }}>
        <DisplayNumber testID="course-v3-speech-result-score" value={result.score} size="title" color={on} />
        <Text
          style={{
            fontSize: 12,
            fontWeight: '600',
            letterSpacing: 0.5,
            textTransform: 'uppercase',
            color: hexToRgba(on, ON_ALPHA.label),
          }}
        >
          {texts.scoreLabel}
        </Text>
      </View>
      {result.recognizedText !== '' && (
        <Text style={line}>
          {texts.recognizedPrefix}
          <ThaiRNText style={{ fontSize: 14, fontWeight: isDark ? '400' : '500', color: on }}>
            {result.recognizedText}
          </ThaiRNText>
        </Text>
      )}
      <Text style={line}>{speechResultLine(texts, result)}</Text>
    </View>
  );
}
